import { Text, type TextProps } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';

interface InkedTextProps extends Pick<TextProps, 'color' | 'preset' | 'style'> {
  text: string;
}

/** Small text in a colour that means something, as dark or as light as it has to be for reading. */
export function InkedText({ text, color = 'text', preset = 'bodySmall', style }: InkedTextProps) {
  const { ink } = useAccent(color);
  return (
    <Text preset={preset} style={[style, { color: ink }]}>
      {text}
    </Text>
  );
}
