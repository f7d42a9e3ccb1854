import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { IconName } from '@/theme/icons';
import { Button } from '../Button';

export interface FloatingButton {
  label: string;
  onPress: () => void;
  icon: IconName;
  /** Instead of the palette's primary one. */
  color?: 'success';
}

/** The main actions of a phone's screen, above its lower right corner. Content below needs padding at its end. */
export function FloatingButtons({ buttons }: { buttons: readonly FloatingButton[] }) {
  const { bottom, right } = useSafeAreaInsets();
  return (
    <View style={[styles.corner, { bottom: 16 + bottom, right: 16 + right }]}>
      {buttons.map(({ label, color, ...button }) => (
        <Button key={label} {...button} title={label} kind={color} style={styles.button} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', alignItems: 'flex-end', gap: 12, pointerEvents: 'box-none' },
  button: { borderRadius: 24, boxShadow: '0 3px 8px rgba(0, 0, 0, 0.3)' },
});
