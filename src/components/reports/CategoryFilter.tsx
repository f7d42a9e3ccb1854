import { Chip } from '@/components/ui/fields/choices/Chip';
import { ChipRow } from '@/components/ui/fields/choices/ChipRow';
import type { IconName } from '@/theme/icons';
import { REPORT_CATEGORIES } from './reportCatalogue';

interface CategoryFilterProps {
  /** "all" or a category's id. */
  selected: string;
  onSelect: (id: string) => void;
}

const CHIPS: { id: string; title: string; icon?: IconName }[] = [
  { id: 'all', title: 'All Reports' },
  ...REPORT_CATEGORIES,
];

export function CategoryFilter({ selected, onSelect }: CategoryFilterProps) {
  return (
    <ChipRow label="Report category">
      {CHIPS.map(({ id, title, icon }) => (
        <Chip key={id} label={title} icon={icon} isChosen={id === selected} onPress={() => onSelect(id)} />
      ))}
    </ChipRow>
  );
}
