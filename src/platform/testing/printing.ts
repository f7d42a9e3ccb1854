export const printPage = jest.fn(async (_page: string) => true);
export const openPrintablePage = jest.fn(async (_page: string, _fileName: string) => undefined);
