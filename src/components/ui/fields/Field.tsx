import { type ReactNode, use, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { useMessagePlace } from './FormMessages';
import { FieldNotes } from './fieldNote';

interface FieldProps {
  label: string;
  /** Small text after the label. */
  labelNote?: string;
  error?: string;
  /** Help text, shown if there is no error. */
  hint?: string;
  /** The label is only for screen readers. */
  isLabelHidden?: boolean;
  /** The input. It has to set the accessible label itself, and the error or hint with `useDescription`. */
  children: ReactNode;
}

/** The frame of all form inputs, with the label above and the error or hint below. */
export function Field({ label, labelNote, error, hint, isLabelHidden, children }: FieldProps) {
  const note = error ?? hint;
  const noteId = useId();
  const outer = use(FieldNotes);
  const { place, timesSpoken } = useMessagePlace(error);
  return (
    <View ref={place} collapsable={false}>
      {!isLabelHidden && (
        <View style={styles.head}>
          <Text preset="bodySmall" style={styles.label}>
            {label}
          </Text>
          {labelNote && (
            <Text preset="caption" color="medium">
              {labelNote}
            </Text>
          )}
        </View>
      )}
      <FieldNotes value={note ? [{ id: noteId, text: note }, ...outer] : outer}>{children}</FieldNotes>
      {note ? (
        <Text
          key={timesSpoken}
          nativeID={noteId}
          preset="caption"
          color={error ? 'danger' : 'medium'}
          role={error && timesSpoken > 0 ? 'alert' : undefined}
          style={styles.note}
        >
          {note}
        </Text>
      ) : null}
    </View>
  );
}

/** The border and background of inputs. */
export const fieldFrame = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  height: 48,
  borderRadius: 12,
} as const;

/** The smallest size for a finger. */
export const COMPACT_HEIGHT = 44;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8, marginBottom: 8 },
  label: { fontWeight: '500' },
  note: { marginTop: 4 },
});
