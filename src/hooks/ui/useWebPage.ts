import { openLink, openPage } from '@/platform/links';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { useTheme } from './useTheme';

/**
 * Returns `openWebPage`, which opens a page of the web front end inside the app, or externally if that fails.
 * The path begins with "/". Call it directly in the press handler: browsers block pages that open later.
 * Returns whether the page was opened.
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
