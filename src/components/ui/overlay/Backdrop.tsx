import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

export interface BackdropProps {
  /** Omitted where a press beside the content does nothing. */
  onPress?: () => void;
  style: StyleProp<ViewStyle>;
}

/** The dimmed area around a layer's content. */
export function Backdrop(props: BackdropProps) {
  return <Pressable aria-hidden tabIndex={-1} {...props} />;
}
