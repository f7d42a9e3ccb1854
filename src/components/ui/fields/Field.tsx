import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { useMessagePlace } from './FormMessages';

interface FieldProps {
  label: string;
  /** A few smaller words behind the label. */
  labelNote?: string;
  error?: string;
  /** A line of help, shown while nothing is wrong. */
  hint?: string;
  /** By which the input names the line below it as its description. */
  noteId?: string;
  /** The label is for assistive technology alone. */
  isLabelHidden?: boolean;
  /** The input itself, which carries the label for assistive technology. */
  children: ReactNode;
}

/** What stands around every input of a form: the label above it, the message or help below it. */
export function Field({ label, labelNote, error, hint, noteId, isLabelHidden, children }: FieldProps) {
  const note = error ?? hint;
  const place = useMessagePlace(error);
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
      {children}
      {note ? (
        <Text
          nativeID={noteId}
          preset="caption"
          color={error ? 'danger' : 'medium'}
          role={error ? 'alert' : undefined}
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
