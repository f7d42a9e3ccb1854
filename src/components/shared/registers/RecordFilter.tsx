import { ChoicesFailed } from '@/components/ui/fields/FieldStatus';
import { PickerField } from '@/components/ui/fields/PickerField';
import type { Named } from '@/domain/shared/recordNames';
import type { NamedRecords } from '@/hooks/data/useNamedRecords';

interface RecordFilterProps<Row extends Named> {
  label: string;
  records: NamedRecords<Row>;
  /** Tells records with the same name apart. */
  noteOf: (record: Row) => string;
  /** The chosen record's id; empty for all. */
  value: string;
  onChange: (id: string) => void;
}

/** Narrows the history of all records down to one. */
export function RecordFilter<Row extends Named>({
  label,
  records: { rows, nameOf, failure, reload },
  noteOf,
  value,
  onChange,
}: RecordFilterProps<Row>) {
  const choices = rows.map((record) => ({
    value: record.id,
    label: nameOf(record.id),
    note: noteOf(record),
  }));
  return (
    <>
      <PickerField
        label={label}
        // The chosen one may have been deleted since.
        text={value ? nameOf(value) : undefined}
        options={[{ value: '', label: 'All' }, ...choices]}
        value={value}
        onChange={onChange}
      />
      {failure && <ChoicesFailed text={failure.message} onRetry={reload} />}
    </>
  );
}
