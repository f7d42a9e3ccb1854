import { Text as PlainText, type TextProps as PlainTextProps } from 'react-native';
import { useTheme } from '@/hooks/useTheme';
import { textPresets } from '@/theme/textPresets';
import type { ThemeColors } from '@/theme/themeColors';

export interface TextProps extends PlainTextProps {
  preset?: keyof typeof textPresets;
  /** The palette's colour for the text's purpose. */
  color?: keyof ThemeColors;
}

/** Text in the app's type and colours. */
export function Text({ preset = 'body', color = 'text', style, ...rest }: TextProps) {
  const { colors } = useTheme();
  return <PlainText style={[textPresets[preset], { color: colors[color] }, style]} {...rest} />;
}
