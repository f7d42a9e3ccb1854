import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import { type Accent, controlColors } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { Icon } from './Icon';
import { Text } from './Text';

export interface BadgeProps {
  label: string;
  icon?: IconName;
  /** For the label, with a pale background of the same colour. The default is grey. */
  color?: Accent;
  /** Another background for light palettes, as "#rrggbb". */
  background?: string;
  /** Something needs attention. */
  isAlert?: boolean;
  /** Capitalizes each word, for status names from the service. */
  isCapitalized?: boolean;
}

/** A word or two about the status or type of a record. */
export function Badge({ label, icon, color, background, isAlert, isCapitalized }: BadgeProps) {
  const { colors } = useTheme();
  const accent = useAccent(color ?? 'text', background);
  const plain = { ink: colors.text, ground: colors.light };
  const { ink, ground } = isAlert
    ? { ink: colors.dangerContrast, ground: controlColors(colors).danger }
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
    maxWidth: '100%',
    gap: 4,
    borderRadius: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  capitalized: { textTransform: 'capitalize' },
  label: { flexShrink: 1, fontWeight: '500' },
});
