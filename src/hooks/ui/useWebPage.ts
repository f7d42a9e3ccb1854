import { openLink, openPage } from '@/platform/links';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { useTheme } from './useTheme';

/**
 * Returns `openWebPage`, which shows a page of the web front end over the app, or outside it when that fails. The path
 * begins with "/". Call it straight from the press: a browser blocks pages that open later. It answers
 * whether the page opened.
 */
export function useWebPage() {
  const { colors } = useTheme();
  return async function openWebPage(path: string): Promise<boolean> {
    const address = frontendBaseUrl + path;
    try {
      await openPage(address, { controls: colors.primary, toolbar: colors.background });
      return true;
    } catch {
      return openLink(address).then(
        () => true,
        (failure) => {
          console.warn('No app opens the page', failure);
          return false;
        },
      );
    }
  };
}
