import { Pressable, type PressableProps } from 'react-native';
import { LOW_CONTROL } from '@/stores/ui/controls';
import { useDescription } from './fields/fieldNote';

/**
 * An option that is selected by a press: a chip, tab, row or checkbox. Phones' screen readers move between
 * the options without stopping at their group, so each one has the field's error or hint.
 */
export function ChoicePressable(props: PressableProps) {
  return (
    <Pressable
      id={props.hitSlop ? LOW_CONTROL : undefined}
      accessibilityHint={useDescription()?.accessibilityHint}
      {...props}
    />
  );
}
