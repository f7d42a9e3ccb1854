import { StyleSheet } from 'react-native';
import { ChoicePressable } from '@/components/ui/ChoicePressable';
import { Text } from '@/components/ui/Text';
import type { AdjustmentType } from '@/domain/adjustments/adjustment';
import { useAccent } from '@/hooks/ui/useAccent';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';

const LOOKS = {
  increase: { label: 'Add Stock', accent: 'success' },
  decrease: { label: 'Remove Stock', accent: 'danger' },
} as const;

interface DirectionButtonProps {
  direction: AdjustmentType;
  isChosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One of a line's two directions; the selected one is coloured. */
export function DirectionButton({ direction, isChosen, ...button }: DirectionButtonProps) {
  const { label, accent } = LOOKS[direction];
  const { colors } = useTheme();
  const { outline } = useControlColors();
  const { ink, ground } = useAccent(accent);
  const color = isChosen ? ink : colors.text;
  return (
    <ChoicePressable
      {...button}
      role="radio"
      accessibilityLabel={label}
      aria-checked={isChosen}
      style={[
        styles.button,
        isChosen ? { backgroundColor: ground, borderColor: ink } : { borderColor: outline },
      ]}
    >
      <Text preset="bodySmall" style={[styles.label, { color }]}>
        {label}
      </Text>
    </ChoicePressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    padding: 4,
    borderWidth: 1,
    borderRadius: 12,
  },
  label: { textAlign: 'center', fontWeight: '600' },
});
