import type { SavedFile } from './files';

/** Long enough for the slowest browser to have started the download. */
const DOWNLOAD_TIME = 60_000;

/** Browsers have no file system for the app: the file stays in memory until it is shared. */
export async function saveTextFile(name: string, text: string, type: string): Promise<SavedFile> {
  return { name, type, address: URL.createObjectURL(new Blob([text], { type })) };
}

export async function canShareFiles(): Promise<boolean> {
  return true;
}

/** Downloads the file. */
export async function shareFile(file: SavedFile, _title: string): Promise<void> {
  const link = document.createElement('a');
  link.href = file.address;
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(file.address), DOWNLOAD_TIME);
}
