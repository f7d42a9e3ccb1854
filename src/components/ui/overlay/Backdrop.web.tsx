import { View } from 'react-native';
import type { BackdropProps } from './Backdrop';

/** A `Modal` would focus a `Pressable` here despite its `tabIndex` of -1, and Enter would close the layer. */
export function Backdrop({ onPress, style }: BackdropProps) {
  const press: object = { onClick: onPress };
  return <View aria-hidden style={style} {...press} />;
}
