import { openLink } from '@/platform/links';
import { settings } from '@/services/core/addresses/settings';
import { withQuery } from '@/services/core/path';
import { showToast } from '@/stores/ui/overlays';

export const writeToSupport = (subject?: string) =>
  openOutside(withQuery(`mailto:${settings.supportEmail}`, { subject }));

/** Opens a link in the app that the phone has for it. */
export function openOutside(address: string) {
  openLink(address).catch(() => showToast("This couldn't be opened.", 'error'));
}
