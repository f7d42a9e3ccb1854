import { useSpoken } from '@/hooks/ui/useSpoken';
import { Text, type TextProps } from './Text';

/** Says what is wrong as soon as it is there: browsers read it out by its role, phones are told to. */
export function AlertText({ text, ...look }: TextProps & { text: string }) {
  useSpoken(text);
  return (
    <Text color="danger" role="alert" {...look}>
      {text}
    </Text>
  );
}
