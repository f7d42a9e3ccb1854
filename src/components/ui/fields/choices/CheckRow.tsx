import { StyleSheet, View } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { bareButton } from '@/theme/bareButton';
import { ChoicePressable } from '../../ChoicePressable';
import { Icon } from '../../Icon';
import { Text } from '../../Text';

interface CheckRowProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

/** A checkbox with a label. */
export function CheckRow({ label, value, onChange }: CheckRowProps) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  return (
    <ChoicePressable
      role="checkbox"
      accessibilityLabel={label}
      accessibilityState={{ checked: value }}
      aria-checked={value}
      onPress={() => onChange(!value)}
      style={styles.row}
    >
      <View style={[styles.box, { borderColor: primary }, value && { backgroundColor: primary }]}>
        {value && <Icon name="checkmark" size={16} color={colors.primaryContrast} />}
      </View>
      <Text preset="bodySmall">{label}</Text>
    </ChoicePressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, ...bareButton },
  box: {
    width: 22,
    height: 22,
    borderRadius: 6,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
