import { type ReactNode, use, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { useMessagePlace } from './FormMessages';
import { FieldNotes } from './fieldNote';

interface FieldProps {
  label: string;
  /** A few smaller words behind the label. */
  labelNote?: string;
  error?: string;
  /** A line of help, shown while nothing is wrong. */
  hint?: string;
  /** The label is for assistive technology alone. */
  isLabelHidden?: boolean;
  /** The input itself, which carries the label for assistive technology, and the note by `useDescription`. */
  children: ReactNode;
}

/** What stands around every input of a form: the label above it, the message or help below it. */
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

/** The frame that makes an input look like one. */
export const fieldFrame = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  height: 52,
  borderRadius: 12,
} as const;

/** The least that a finger needs. */
export const COMPACT_HEIGHT = 44;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8, marginBottom: 8 },
  label: { fontWeight: '500' },
  note: { marginTop: 4 },
});
