import { ScrollView, StyleSheet } from 'react-native';
import { Chip } from '../ui/Chip';
import type { IconName } from '../ui/Icon';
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
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      accessibilityLabel="Report category"
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {CHIPS.map(({ id, title, icon }) => (
        <Chip key={id} label={title} icon={icon} isChosen={id === selected} onPress={() => onSelect(id)} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Runs to the window's edges, past the column's spacing.
  row: { flexGrow: 0, marginHorizontal: -16 },
  chips: { gap: 8, paddingHorizontal: 16 },
});
