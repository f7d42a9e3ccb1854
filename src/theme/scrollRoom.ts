import { Platform } from 'react-native';

/**
 * Scroll padding for a scroller whose upper and lower edges are covered: browsers then scroll a focused
 * control clear of them. The lower one is limited for low windows.
 */
export function scrollRoom(top: number, bottom: number): object {
  return Platform.OS === 'web' ? { scrollPaddingTop: top, scrollPaddingBottom: `min(${bottom}px, 25%)` } : {};
}

/** For the tabs' screens: the floating action button is highest in wide windows, without a tab bar. */
export const OVER_TABS = scrollRoom(0, 120);
