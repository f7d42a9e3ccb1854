import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

interface BadgeProps {
  label: string;
  icon?: IconName;
  /** Says that something needs attention. */
  isAlert?: boolean;
}

/** A word or two about the state or kind of what it stands beside. */
export function Badge({ label, icon, isAlert }: BadgeProps) {
  const { colors } = useTheme();
  const color = isAlert ? 'dangerContrast' : 'text';
  return (
    <View style={[styles.badge, { backgroundColor: isAlert ? colors.danger : colors.light }]}>
      {icon && <Icon name={icon} size={14} color={colors[color]} />}
      <Text preset="caption" color={color} style={styles.label}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    borderRadius: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  label: { flexShrink: 1, fontWeight: '600' },
});
