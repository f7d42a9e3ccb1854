import { Directory, File, Paths } from 'expo-file-system';
import * as Print from 'expo-print';
import { Platform } from 'react-native';
import { type SavedFile, saveTextFile } from '@/platform/files';
import { openPage } from '@/platform/links';
import { panelTurn, watchUser } from './panels';

const POINTS_PER_MILLIMETRE = 72 / 25.4;
const A4 = { width: 595, height: 842 };

/** The print service ignores the page's paper and margins, so they are read from its style. */
function readPaper(page: string) {
  const rule = /@page\s*\{([^}]*)\}/.exec(page)?.[1] ?? '';
  const millimetres = Number(/margin:\s*(\d+)mm/.exec(rule)?.[1] ?? 0);
  const margin = Math.round(millimetres * POINTS_PER_MILLIMETRE);
  const margins = { top: margin, right: margin, bottom: margin, left: margin };
  return /landscape/.test(rule)
    ? { width: A4.height, height: A4.width, margins, orientation: Print.Orientation.landscape }
    : { ...A4, margins, orientation: Print.Orientation.portrait };
}

/** A web view may show a broken-image icon for a picture that can't be loaded. */
const HIDE_MISSING_PICTURES =
  '<script>addEventListener("error", (event) => event.target.remove?.(), true)</script>';

const NO_OUTSIDE_PICTURES = '<meta http-equiv="Content-Security-Policy" content="img-src data:">';

/** How long a page may take with a slow logo, for which the print service would wait for minutes. */
const LOGO_PATIENCE = 10_000;

let isEmptied = false;

/** The print service never deletes its PDFs. Those of the app's earlier runs are certainly no longer used. */
function emptyPrintFolder() {
  if (isEmptied) return;
  isEmptied = true;
  try {
    const folder = new Directory(Paths.cache, 'Print');
    if (folder.exists) folder.delete();
  } catch (failure) {
    console.warn('[printing] Former PDFs could not be deleted', failure);
  }
}

/** Returns the URL of the page as a temporary PDF. */
function renderPdf(page: string): Promise<string> {
  emptyPrintFolder();
  const { orientation: _, ...paper } = readPaper(page);
  const render = async (head: string) => {
    const html = page.replace('<head>', `<head>${head}`);
    // Or else Android enlarges the page's letters like the phone's own.
    const pdf = await Print.printToFileAsync({ html, ...paper, textZoom: 100 });
    if (!pdf.uri) throw new Error('Failed to generate PDF');
    return pdf.uri;
  };
  return inTime(render(HIDE_MISSING_PICTURES), () => render(NO_OUTSIDE_PICTURES + HIDE_MISSING_PICTURES));
}

/** Saves a finished HTML page as a PDF in the app's documents. Null if the print dialog opens instead. */
export async function savePdfFile(page: string, name: string): Promise<SavedFile | null> {
  const rendered = new File(await renderPdf(page));
  const file = new File(Paths.document, name);
  await rendered.copy(file, { overwrite: true });
  return { name, type: 'application/pdf', address: file.uri };
}

/**
 * Prints a finished HTML page with the system's print dialog. Returns whether it was certainly sent: false if
 * the user has dismissed the dialog or signed out, and always on Android, which only reports that the dialog
 * was opened.
 */
export async function printPage(page: string): Promise<boolean> {
  const { orientation } = readPaper(page);
  const isSameUser = watchUser();
  const uri = await renderPdf(page);
  await panelTurn();
  if (!isSameUser()) return false;
  try {
    await Print.printAsync({ uri, orientation });
    return Platform.OS !== 'android';
  } catch (failure) {
    if ((failure as { code?: unknown }).code === 'ERR_PRINT_INCOMPLETE') return false;
    throw failure;
  }
}

/** After the timeout, whichever is ready first is used. */
function inTime<Result>(work: Promise<Result>, quicker: () => Promise<Result>): Promise<Result> {
  let patience: ReturnType<typeof setTimeout>;
  const replacement = new Promise<void>((resolve) => {
    patience = setTimeout(resolve, LOGO_PATIENCE);
  }).then(quicker);
  return Promise.race([work, replacement]).finally(() => clearTimeout(patience));
}

/** The fallback if printing fails: opens the page in the in-app browser, which may be able to print it. */
export async function openPrintablePage(page: string, fileName: string): Promise<void> {
  const file = await saveTextFile(fileName, page, 'text/html');
  await openPage(file.address);
}
