import { Pressable, StyleSheet } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';

interface ViewAllBarProps {
  label: string;
  icon?: IconName;
  onPress: () => void;
}

/** A link from a record's details to its list. */
export function ViewAllBar({ label, icon = 'list-outline', onPress }: ViewAllBarProps) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [styles.bar, { backgroundColor: primary }, pressed && styles.pressed]}
    >
      <Icon name={icon} size={20} color={colors.primaryContrast} />
      <Text preset="button" color="primaryContrast" style={styles.barText}>
        {label}
      </Text>
      <Icon name="chevron-forward" size={20} color={colors.primaryContrast} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 16,
  },
  pressed: { opacity: 0.8 },
  barText: { flex: 1 },
});
