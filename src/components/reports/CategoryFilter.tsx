import { Chip } from '@/components/ui/fields/Chip';
import { ChipRow } from '@/components/ui/fields/ChipRow';
import type { IconName } from '@/components/ui/Icon';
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
