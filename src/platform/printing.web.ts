import type { SavedFile } from './files';
import { holdUser } from './panels';

/** How long printing waits for a slow logo. */
const LOGO_PATIENCE = 5_000;

/** How long the frame stays when the browser never says that its dialog was closed. */
const DIALOG_TIME = 60_000;

/**
 * Prints a finished HTML page from a hidden frame. Scripts in the page stay dead: the frame's sandbox allows only
 * the app to reach in and the print dialog to open. Returns false when its user has signed out meanwhile.
 */
export async function printPage(page: string): Promise<boolean> {
  const isSameUser = holdUser();
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
  frame.setAttribute('aria-hidden', 'true');
  frame.style.cssText = 'position:fixed;width:0;height:0;border:0';
  frame.srcdoc = page;

  const loaded = new Promise((resolve) => {
    frame.onload = resolve;
  });
  document.body.append(frame);
  // The frame has loaded only when its pictures have: one that hangs is given up.
  const patience = setTimeout(() => dropMissingPictures(frame), LOGO_PATIENCE);
  await loaded;
  clearTimeout(patience);
  dropMissingPictures(frame);
  // Inside its load event a browser only notes the wish to print.
  await new Promise((resolve) => setTimeout(resolve));

  const remove = () => frame.remove();
  if (!isSameUser()) {
    remove();
    return false;
  }
  const view = frame.contentWindow;
  if (!view) throw new Error('The browser dropped the page.');
  view.addEventListener('afterprint', remove);
  setTimeout(remove, DIALOG_TIME);
  view.print();
  return true;
}

/** A browser makes no PDF for the app, but its print dialog offers to save one. */
export async function savePdfFile(page: string, _name: string): Promise<SavedFile | null> {
  await printPage(page);
  return null;
}

function dropMissingPictures(frame: HTMLIFrameElement) {
  for (const picture of [...(frame.contentDocument?.images ?? [])]) {
    if (picture.naturalWidth) continue;
    // Removal alone doesn't end a download.
    picture.removeAttribute('src');
    picture.remove();
  }
}

/** A browser keeps no page files for the app, and a page opened as its own could run scripts. */
export async function openPrintablePage(_page: string, _fileName: string): Promise<void> {
  throw new Error('The browser has no folder for pages.');
}
