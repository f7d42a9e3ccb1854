import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useDescription } from '../fieldNote';

interface ChoiceGroupProps {
  /** The accessible name. */
  label: string;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A radio group. Inside a field, it has the field's error or hint. */
export function ChoiceGroup({ label, style, children }: ChoiceGroupProps) {
  return (
    <View {...useDescription()} role="radiogroup" accessibilityLabel={label} style={style}>
      {children}
    </View>
  );
}
