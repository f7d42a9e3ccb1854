import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { Icon } from './Icon';
import { Text } from './Text';

export interface BadgeProps {
  label: string;
  icon?: IconName;
  /** Of the label, on a pale ground of the same. Without one the badge is grey. */
  color?: Accent;
  /** Another ground for light palettes, as "#rrggbb". */
  background?: string;
  /** Says that something needs attention. */
  isAlert?: boolean;
  /** Draws each word with a capital, for a state as the service names it. */
  isCapitalized?: boolean;
}

/** A word or two about the state or kind of what it stands beside. */
export function Badge({ label, icon, color, background, isAlert, isCapitalized }: BadgeProps) {
  const { colors } = useTheme();
  const accent = useAccent(color ?? 'text', background);
  const plain = { ink: colors.text, ground: colors.light };
  const { ink, ground } = isAlert
    ? { ink: colors.dangerContrast, ground: colors.danger }
    : color
      ? accent
      : plain;
  return (
    <View style={[styles.badge, { backgroundColor: ground }]}>
      {icon && <Icon name={icon} size={14} color={ink} />}
      <Text preset="caption" style={[styles.label, isCapitalized && styles.capitalized, { color: ink }]}>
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
  capitalized: { textTransform: 'capitalize' },
  label: { flexShrink: 1, fontWeight: '600' },
});
