export const pickImage = jest.fn(async (): Promise<string | null> => null);
