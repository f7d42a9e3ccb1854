import type { StyleProp, ViewStyle } from 'react-native';

export interface RefreshButtonProps {
  isBusy: boolean;
  onPress: () => void;
  /** Its place in the content, where that isn't a page's. */
  style?: StyleProp<ViewStyle>;
}

/** Whether lists and pages can be pulled to refresh them. */
export const canPull: boolean = true;

/** Phones need no button. */
export function RefreshButton(_: RefreshButtonProps) {
  return null;
}
