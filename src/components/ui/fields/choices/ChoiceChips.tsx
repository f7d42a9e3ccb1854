import { StyleSheet } from 'react-native';
import type { IconName } from '@/theme/icons';
import { Field } from '../Field';
import { Chip } from './Chip';
import { ChoiceGroup } from './ChoiceGroup';

interface ChoiceChipsProps<Value extends string> {
  label: string;
  options: readonly { value: Value; label: string; icon?: IconName }[];
  /** Null if nothing is selected. */
  value: Value | null;
  onChange: (value: Value) => void;
  /** The chips share the row's width. */
  isShared?: boolean;
  error?: string;
  hint?: string;
  readOnly?: boolean;
}

/** A choice from a few options that are all visible. */
export function ChoiceChips<Value extends string>(props: ChoiceChipsProps<Value>) {
  const { label, options, value, onChange, isShared, error, hint, readOnly } = props;
  return (
    <Field label={label} error={error} hint={hint}>
      <ChoiceGroup label={label} style={styles.chips}>
        {options.map((option) => (
          <Chip
            key={option.value}
            label={option.label}
            icon={option.icon}
            isShared={isShared}
            disabled={readOnly}
            isChosen={option.value === value}
            onPress={() => onChange(option.value)}
          />
        ))}
      </ChoiceGroup>
    </Field>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
