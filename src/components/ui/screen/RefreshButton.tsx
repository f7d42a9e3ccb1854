import type { StyleProp, ViewStyle } from 'react-native';

export interface RefreshButtonProps {
  isBusy: boolean;
  onPress: () => void;
  /** Its place in the content, where that isn't a page's. */
  style?: StyleProp<ViewStyle>;
}

/** Phones refresh by pulling. */
export function RefreshButton(_: RefreshButtonProps) {
  return null;
}
