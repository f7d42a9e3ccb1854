import { Chip } from '@/components/ui/fields/choices/Chip';
import { ChipRow } from '@/components/ui/fields/choices/ChipRow';
import { Field } from '@/components/ui/fields/Field';
import { type Facility, facilityTypeText } from '@/domain/facilities/facility';

interface FacilityChooserProps {
  label: string;
  facilities: readonly Facility[];
  /** Empty if none is selected. */
  value: string;
  onChange: (facilityId: string) => void;
  error?: string;
  readOnly?: boolean;
}

export function FacilityChooser({
  label,
  facilities,
  value,
  onChange,
  error,
  readOnly,
}: FacilityChooserProps) {
  const chip = (id: string, text: string) => (
    <Chip key={id} label={text} isChosen={id === value} disabled={readOnly} onPress={() => onChange(id)} />
  );
  return (
    <Field label={label} error={error}>
      <ChipRow label={label}>
        {chip('', 'Select...')}
        {facilities.map(({ id, name, type }) => chip(id, `${name} (${facilityTypeText(type)})`))}
      </ChipRow>
    </Field>
  );
}
