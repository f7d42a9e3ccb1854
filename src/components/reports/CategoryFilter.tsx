import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { useTheme } from '@/hooks/useTheme';
import { Icon, type IconName } from '../ui/Icon';
import { Text } from '../ui/Text';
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
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      accessibilityLabel="Report category"
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {CHIPS.map(({ id, title, icon }) => {
        const isSelected = id === selected;
        return (
          <Pressable
            key={id}
            role="radio"
            accessibilityLabel={title}
            aria-checked={isSelected}
            onPress={() => onSelect(id)}
            style={[
              styles.chip,
              isSelected
                ? { backgroundColor: colors.primary, borderColor: colors.primary }
                : { backgroundColor: colors.cardBg, borderColor: colors.border },
            ]}
          >
            {icon && (
              <Icon name={icon} size={16} color={isSelected ? colors.primaryContrast : colors.medium} />
            )}
            <Text preset="bodySmall" color={isSelected ? 'primaryContrast' : 'text'}>
              {title}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Runs to the window's edges, past the column's spacing.
  row: { flexGrow: 0, marginHorizontal: -16 },
  chips: { gap: 8, paddingHorizontal: 16 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 22,
  },
});
