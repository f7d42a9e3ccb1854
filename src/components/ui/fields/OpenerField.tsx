import { Pressable, type PressableProps, StyleSheet } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { Icon } from '../Icon';
import { Text } from '../Text';
import { Field, fieldFrame } from './Field';
import { useDescription } from './fieldNote';

export interface OpenerFieldProps {
  label: string;
  /** Small text after the label. */
  labelNote?: string;
  /** The text for the current choice. */
  text?: string;
  placeholder?: string;
  error?: string;
  hint?: string;
  readOnly?: boolean;
}

/** A field that shows the current choice and opens a sheet to change it. */
export function OpenerField(props: OpenerFieldProps & { isOpen: boolean; onOpen: () => void }) {
  const { label, labelNote, text, placeholder = 'Select', error, hint, readOnly, isOpen, onOpen } = props;
  const { colors } = useTheme();
  const { outline } = useControlColors();
  return (
    <Field label={label} labelNote={labelNote} error={error} hint={hint}>
      <Opener
        role="button"
        accessibilityLabel={`${label}: ${text ?? placeholder}`}
        aria-expanded={isOpen}
        disabled={readOnly}
        onPress={onOpen}
        style={[
          styles.frame,
          {
            backgroundColor: readOnly ? colors.light : colors.cardBg,
            borderColor: error ? colors.danger : readOnly ? colors.border : outline,
          },
        ]}
      >
        <Text color={text && !readOnly ? 'text' : 'medium'} style={styles.text}>
          {text ?? placeholder}
        </Text>
        <Icon name="chevron-down" size={20} color={colors.medium} />
      </Opener>
    </Field>
  );
}

/** Rendered inside the field, so that `useDescription` finds its error or hint. */
function Opener(props: PressableProps) {
  return <Pressable {...useDescription()} {...props} />;
}

const styles = StyleSheet.create({
  // Long choices use a second line.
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
