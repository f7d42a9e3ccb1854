import type { PageColors } from './links';

/** Every link reloads the app. */
export function onLinkToApp(listen: (address: string) => void): () => void {
  listen(window.location.href);
  return () => undefined;
}

/** Call both synchronously in the press handler: browsers block windows that open later as pop-ups. */
export async function openLink(address: string): Promise<void> {
  if (/^(mailto|tel|sms):/i.test(address)) window.location.assign(address);
  else openWindow(address);
}

export async function openPage(address: string, _colors?: PageColors): Promise<void> {
  openWindow(address);
}

function openWindow(address: string) {
  // With "noopener", `window.open` always returns null, so the link to the app is removed afterwards.
  const opened = window.open(address, '_blank');
  if (!opened) throw new Error('The browser blocked the page.');
  opened.opener = null;
}
