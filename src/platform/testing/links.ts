export const openLink = jest.fn(async (_address: string) => undefined);
export const openPage = jest.fn(async (_address: string) => undefined);
export const onLinkToApp = jest.fn((_listen: (address: string) => void) => () => undefined);
