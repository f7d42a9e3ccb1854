import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useDescription } from '../fieldNote';

interface ChoiceGroupProps {
  /** What is chosen, for assistive technology. */
  label: string;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Choices of which one is taken. In a field, its message is theirs. */
export function ChoiceGroup({ label, style, children }: ChoiceGroupProps) {
  return (
    <View {...useDescription()} role="radiogroup" accessibilityLabel={label} style={style}>
      {children}
    </View>
  );
}
