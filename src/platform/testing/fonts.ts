export const forgetFont = jest.fn(async (_name: string) => undefined);
