import { PERIODS, type Period } from '@/utils/periods';
import { Chip } from '../ui/Chip';
import { ChipRow } from '../ui/ChipRow';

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
