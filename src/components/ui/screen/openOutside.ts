import { openLink } from '@/platform/links';
import { settings } from '@/services/core/addresses/settings';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { withQuery } from '@/services/core/path';
import { showToast } from '@/stores/core/overlays';

/** Opens a page of the web front end outside the app. */
export const openOutside = (path: string) => open(frontendBaseUrl + path);

export const writeToSupport = (subject?: string) =>
  open(withQuery(`mailto:${settings.supportEmail}`, { subject }));

function open(address: string) {
  openLink(address).catch(() => showToast("This couldn't be opened.", 'error'));
}
