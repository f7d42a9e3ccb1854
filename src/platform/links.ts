import * as Linking from 'expo-linking';
import * as WebBrowser from 'expo-web-browser';
import { panelTurn } from './panels';

export interface PageColors {
  controls: string;
  toolbar: string;
}

/** Reports each URL that opens the app, including the one that launched it. Returns an unsubscriber. */
export function onLinkToApp(listen: (address: string) => void): () => void {
  const first = Linking.getLinkingURL();
  if (first) listen(first);
  const subscription = Linking.addEventListener('url', ({ url }) => listen(url));
  return () => subscription.remove();
}

/** Opens a URL outside the app: a web page, a mail or a call. Throws if no app can open it. */
export async function openLink(address: string): Promise<void> {
  await Linking.openURL(address);
}

/** Opens a web page in the in-app browser, as a sheet above the app. Throws if that fails. */
export async function openPage(address: string, colors?: PageColors): Promise<void> {
  await panelTurn();
  await WebBrowser.openBrowserAsync(address, {
    presentationStyle: WebBrowser.WebBrowserPresentationStyle.PAGE_SHEET,
    controlsColor: colors?.controls,
    toolbarColor: colors?.toolbar,
    // Android refuses to share `file:` URLs. Here that is a rejection, but from the proxy it crashes the app.
    useProxyActivity: !address.startsWith('file:'),
  });
}
