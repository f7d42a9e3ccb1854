import { openLink } from '@/platform/links';
import { settings } from '@/services/settings';
import { frontendBaseUrl } from '@/services/webAddresses';
import { showToast } from '../ui/overlay/overlays';

/** Opens a page of the web front end outside the app. */
export const openOutside = (path: string) => open(frontendBaseUrl + path);

export const writeToSupport = () => open(`mailto:${settings.supportEmail}`);

function open(address: string) {
  openLink(address).catch(() => showToast("This couldn't be opened.", 'error'));
}
