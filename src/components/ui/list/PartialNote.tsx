import { Text } from '../Text';

interface PartialNoteProps {
  list: { rows: readonly unknown[]; total: number };
  /** Not needed beside a figure that counts the same. */
  noun?: string;
}

/** A note that sums only include a part of the rows; empty if all are loaded. */
export const partialText = ({ list: { rows, total }, noun = '' }: PartialNoteProps) =>
  rows.length < total ? `From ${rows.length} of ${total}${noun && ` ${noun}`}` : '';

/** Shown above sums of the loaded rows, unless all are loaded. */
export function PartialNote(props: PartialNoteProps) {
  const text = partialText(props);
  return text === '' ? null : (
    <Text preset="caption" color="medium">
      {text}
    </Text>
  );
}
