import { Pressable, type PressableProps } from 'react-native';
import { useDescription } from './fields/fieldNote';

/**
 * What is chosen or ticked by a press: a chip, a tab, a row, a box. A phone's screen reader goes from choice to choice and
 * never stops at their group, so each has the message of their field.
 */
export function ChoicePressable(props: PressableProps) {
  return <Pressable accessibilityHint={useDescription()?.accessibilityHint} {...props} />;
}
