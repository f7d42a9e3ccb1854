import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { readableOn } from '@/theme/colorMath';
import type { IconName } from '@/theme/icons';
import type { ThemeColors } from '@/theme/themeColors';
import { Icon } from './Icon';
import { Text } from './Text';

type ButtonKind = 'primary' | 'outline' | 'danger' | 'link';

interface ButtonProps {
  title: string;
  onPress: () => void;
  kind?: ButtonKind;
  icon?: IconName;
  /** The press is being worked on: the button is dead and shows a spinner in place of its text. */
  isBusy?: boolean;
  disabled?: boolean;
  /** Another colour of the palette, as dark as its white label needs it. */
  accent?: keyof ThemeColors;
  /** A colour from outside the palette, with a white label. */
  fill?: string;
  style?: StyleProp<ViewStyle>;
}

const LOOKS: Record<
  ButtonKind,
  { fill: keyof ThemeColors; label: keyof ThemeColors; border?: keyof ThemeColors }
> = {
  primary: { fill: 'primary', label: 'primaryContrast' },
  outline: { fill: 'transparent', label: 'primary', border: 'primary' },
  danger: { fill: 'danger', label: 'white' },
  link: { fill: 'transparent', label: 'primary' },
};

export function Button({
  title,
  onPress,
  kind = 'primary',
  icon,
  isBusy,
  disabled,
  accent,
  fill: ownFill,
  style,
}: ButtonProps) {
  const { colors } = useTheme();
  const look = LOOKS[kind];
  const tone = kind === 'danger' ? look.fill : accent;
  const fill = tone ? readableOn(colors[tone], colors.white) : ownFill;
  const label = fill ? 'white' : look.label;
  const isDead = Boolean(disabled || isBusy);
  return (
    <Pressable
      role="button"
      accessibilityLabel={title}
      accessibilityState={{ disabled: isDead, busy: Boolean(isBusy) }}
      disabled={isDead}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        kind === 'link' && styles.link,
        { backgroundColor: fill ?? colors[look.fill], borderColor: fill ?? colors[look.border ?? look.fill] },
        pressed && styles.pressed,
        isDead && styles.dead,
        style,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator color={colors[label]} />
      ) : (
        <>
          {icon && <Icon name={icon} size={20} color={colors[label]} />}
          <Text preset={kind === 'link' ? 'bodySmall' : 'button'} color={label} style={styles.label}>
            {title}
          </Text>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    borderRadius: 12,
    borderWidth: 1,
    paddingHorizontal: 20,
    paddingVertical: 12,
  },
  link: { minHeight: 44, paddingHorizontal: 8, paddingVertical: 8 },
  label: { textAlign: 'center', flexShrink: 1, fontWeight: '600' },
  pressed: { opacity: 0.8 },
  dead: { opacity: 0.7 },
});
