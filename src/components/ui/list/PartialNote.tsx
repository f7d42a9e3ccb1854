import { Text } from '../Text';

interface PartialNoteProps {
  list: { rows: readonly unknown[]; total: number };
  noun: string;
}

/** Says of sums that they come from a part of the rows; nothing while all are loaded. */
export const partialText = ({ list: { rows, total }, noun }: PartialNoteProps) =>
  rows.length < total ? `From ${rows.length} of ${total} ${noun}` : '';

/** Stands under sums of the loaded rows while those aren't all. */
export function PartialNote(props: PartialNoteProps) {
  const text = partialText(props);
  return text === '' ? null : (
    <Text preset="caption" color="medium">
      {text}
    </Text>
  );
}
