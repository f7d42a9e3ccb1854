import { Text } from '../Text';

interface PartialNoteProps {
  list: { rows: readonly unknown[]; total: number };
  noun: string;
}

/** Stands under sums of the loaded rows while those aren't all. */
export function PartialNote({ list: { rows, total }, noun }: PartialNoteProps) {
  if (rows.length >= total) return null;
  return <Text preset="caption" color="medium">{`From ${rows.length} of ${total} ${noun}`}</Text>;
}
