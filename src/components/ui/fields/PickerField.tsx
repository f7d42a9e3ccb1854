import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { Icon } from '../Icon';
import { type PickerOption, PickerSheet } from '../sheets/PickerSheet';
import { Text } from '../Text';
import { Field, fieldFrame } from './Field';

interface PickerFieldProps {
  label: string;
  /** A few smaller words behind the label. */
  labelNote?: string;
  options: readonly PickerOption[];
  value: string;
  onChange: (value: string) => void;
  /** Above the list of choices; the label unless given. */
  title?: string;
  /** What the field shows of the choice; its label unless given. */
  text?: string;
  placeholder?: string;
  error?: string;
  hint?: string;
  readOnly?: boolean;
}

/** One choice out of many, which open in a sheet. */
export function PickerField(props: PickerFieldProps) {
  const { label, options, value, onChange, title = label, placeholder = 'Select', readOnly } = props;
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const text = props.text ?? options.find((option) => option.value === value)?.label;
  const choose = (chosen: string) => {
    setIsOpen(false);
    onChange(chosen);
  };
  return (
    <Field label={label} labelNote={props.labelNote} error={props.error} hint={props.hint}>
      <Pressable
        role="button"
        accessibilityLabel={`${label}: ${text ?? placeholder}`}
        aria-expanded={isOpen}
        disabled={readOnly}
        onPress={() => setIsOpen(true)}
        style={[
          styles.frame,
          { backgroundColor: colors.cardBg, borderColor: props.error ? colors.danger : colors.border },
        ]}
      >
        <Text color={text ? 'text' : 'medium'} style={styles.text}>
          {text ?? placeholder}
        </Text>
        <Icon name="chevron-down" size={20} color={colors.medium} />
      </Pressable>
      {isOpen && (
        <PickerSheet
          title={title}
          options={options}
          value={value}
          onChoose={choose}
          onClose={() => setIsOpen(false)}
        />
      )}
    </Field>
  );
}

const styles = StyleSheet.create({
  // A long choice takes a second line.
  frame: {
    ...fieldFrame,
    height: undefined,
    minHeight: fieldFrame.height,
    borderWidth: 1,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  text: { flex: 1 },
});
