import type { SavedFile } from '../files';

/** The files that tests have had written, by name. */
export const writtenFiles = new Map<string, string>();

export const saveTextFile = jest.fn(async (name: string, text: string, type: string): Promise<SavedFile> => {
  writtenFiles.set(name, text);
  return { name, type, address: `file:///documents/${name}` };
});
export const canShareFiles = jest.fn(async () => true);
export const shareFile = jest.fn(async (_file: SavedFile, _title: string) => undefined);
