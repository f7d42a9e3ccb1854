import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';

export interface FloatingButton {
  label: string;
  onPress: () => void;
  icon: IconName;
  color?: 'primary' | 'success';
}

/** The main actions of a phone's screen, above its lower right corner. Content below needs padding at its end. */
export function FloatingButtons({ buttons }: { buttons: readonly FloatingButton[] }) {
  const { colors } = useTheme();
  const controls = useControlColors();
  const { bottom, right } = useSafeAreaInsets();
  return (
    <View style={[styles.corner, { bottom: 16 + bottom, right: 16 + right }]}>
      {buttons.map(({ label, onPress, icon, color = 'primary' }) => (
        <Pressable
          key={label}
          role="button"
          accessibilityLabel={label}
          onPress={onPress}
          style={({ pressed }) => [
            styles.button,
            { backgroundColor: controls[color] },
            pressed && styles.pressed,
          ]}
        >
          <Icon name={icon} size={22} color={colors[`${color}Contrast`]} />
          <Text preset="button" color={`${color}Contrast`}>
            {label}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', alignItems: 'flex-end', gap: 12, pointerEvents: 'box-none' },
  pressed: { opacity: 0.8 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    borderRadius: 24,
    paddingLeft: 16,
    paddingRight: 20,
    boxShadow: '0 3px 8px rgba(0, 0, 0, 0.3)',
  },
});
