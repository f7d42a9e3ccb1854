import { useWindowDimensions } from 'react-native';

/** From this width on, lists are tables and the side menu is pinned. */
export const WIDE_WINDOW = 768;

/** Follows the window while it is resized or the phone is turned. */
export function useWideWindow(): boolean {
  return useWindowDimensions().width >= WIDE_WINDOW;
}

/** A phone that lies on its side, or a browser window hardly higher than that. */
export function useShortWindow(): boolean {
  return useWindowDimensions().height < 500;
}

/** A page that is enlarged until hardly a phone's lower half is left: bars that stayed in sight would fill it. */
export function useTinyWindow(): boolean {
  return useWindowDimensions().height < 360;
}
