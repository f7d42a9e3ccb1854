import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import type { AdjustmentType } from '@/domain/adjustments/adjustment';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';

const LOOKS = {
  increase: { label: 'Add Stock', icon: 'add', accent: 'success' },
  decrease: { label: 'Remove Stock', icon: 'remove', accent: 'danger' },
} as const;

interface DirectionButtonProps {
  direction: AdjustmentType;
  isChosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One of the two ways that a line can move stock; the chosen one wears its colour. */
export function DirectionButton({ direction, isChosen, ...button }: DirectionButtonProps) {
  const { label, icon, accent } = LOOKS[direction];
  const { colors } = useTheme();
  const { ink, ground } = useAccent(accent);
  const color = isChosen ? ink : colors.text;
  return (
    <Pressable
      {...button}
      role="radio"
      accessibilityLabel={label}
      aria-checked={isChosen}
      style={[
        styles.button,
        isChosen ? { backgroundColor: ground, borderColor: ink } : { borderColor: colors.border },
      ]}
    >
      <Icon name={icon} size={18} color={color} />
      <Text preset="bodySmall" style={[styles.label, { color }]}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 44,
    borderWidth: 1,
    borderRadius: 12,
  },
  label: { flexShrink: 1, fontWeight: '600' },
});
