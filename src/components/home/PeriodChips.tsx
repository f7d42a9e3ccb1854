import { Chip } from '@/components/ui/fields/choices/Chip';
import { ChipRow } from '@/components/ui/fields/choices/ChipRow';
import { PERIODS, type Period } from '@/utils/values/periods';

interface PeriodChipsProps {
  value: Period;
  onChange: (period: Period) => void;
}

export function PeriodChips({ value, onChange }: PeriodChipsProps) {
  return (
    <ChipRow label="Period">
      {PERIODS.map(({ key, label }) => (
        <Chip key={key} label={label} isShared isChosen={key === value} onPress={() => onChange(key)} />
      ))}
    </ChipRow>
  );
}
