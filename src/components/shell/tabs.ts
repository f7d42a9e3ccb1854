import { may, type Right } from '@/domain/session/rights';
import type { Drag } from '@/hooks/ui/useDrag';
import type { IconName } from '@/theme/icons';

export interface Tab {
  name: 'home' | 'sales-hub' | 'products' | 'settings';
  title: string;
  icon: IconName;
  activeIcon: IconName;
  /** Without it, the tab is for everybody. */
  right?: Right;
}

export const TABS: readonly Tab[] = [
  { name: 'home', title: 'Home', icon: 'home-outline', activeIcon: 'home' },
  { name: 'sales-hub', title: 'Sales', icon: 'cart-outline', activeIcon: 'cart' },
  { name: 'products', title: 'Products', icon: 'cube-outline', activeIcon: 'cube', right: 'openProducts' },
  { name: 'settings', title: 'Settings', icon: 'settings-outline', activeIcon: 'settings' },
];

export function isTabFor(role: string, { right }: Tab): boolean {
  return !right || may(role, right);
}

/** A clearly horizontal drag, as opposed to scrolling. */
export function isTabSwipe({ dx, dy }: Pick<Drag, 'dx' | 'dy'>): boolean {
  return Math.abs(dx) >= 30 && Math.abs(dx) >= 2 * Math.abs(dy);
}

/** The tab that a finished swipe leads to, if there is one and the swipe was long or fast enough. */
export function tabAfterSwipe(role: string, current: string, { dx, vx }: Pick<Drag, 'dx' | 'vx'>) {
  const tabs = TABS.filter((tab) => isTabFor(role, tab));
  const position = tabs.findIndex(({ name }) => name === current);
  if (position < 0) return undefined;
  const next = tabs[position + 1];
  if (next && (dx < -60 || vx < -0.5)) return next;
  return dx > 60 || vx > 0.5 ? tabs[position - 1] : undefined;
}
