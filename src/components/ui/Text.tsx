import {
  Text as PlainText,
  type TextProps as PlainTextProps,
  StyleSheet,
  type TextStyle,
} from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { readableOn } from '@/theme/colorMath';
import { textPresets } from '@/theme/textPresets';
import type { ThemeColors } from '@/theme/themeColors';

export interface TextProps extends PlainTextProps {
  preset?: keyof typeof textPresets;
  /** The palette's colour for the text's purpose. */
  color?: keyof ThemeColors;
}

/** These are made for shapes, and as they are too pale for small type on a card. */
const SIGNALS = new Set<keyof ThemeColors>(['success', 'warning', 'danger']);

/** Text in the app's type and colours. */
export function Text({ preset = 'body', color = 'text', style, ...rest }: TextProps) {
  const { colors } = useTheme();
  const ink = inkOf(colors[color], SIGNALS.has(color) ? colors.cardBg : undefined);
  return <PlainText style={[textPresets[preset], ink, style]} {...rest} />;
}

/** A browser works a plain style out anew whenever its text changes, one from a sheet only once. */
const inks = new Map<string, TextStyle>();

function inkOf(color: string, ground?: string): TextStyle {
  const key = `${color} ${ground}`;
  const ink =
    inks.get(key) ?? StyleSheet.create({ ink: { color: ground ? readableOn(color, ground) : color } }).ink;
  inks.set(key, ink);
  return ink;
}
