import type { SavedFile } from '../files';

export const printPage = jest.fn(async (_page: string) => true);
export const openPrintablePage = jest.fn(async (_page: string, _fileName: string) => undefined);
export const savePdfFile = jest.fn(
  async (_page: string, name: string): Promise<SavedFile | null> => ({
    name,
    type: 'application/pdf',
    address: `file:///documents/${name}`,
  }),
);
