import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/ui/IconButton';
import { Text } from '@/components/ui/Text';
import type { ActivityKind } from '@/domain/home/activity';
import { useTheme } from '@/hooks/ui/useTheme';

interface ActiveFiltersProps {
  kind: ActivityKind | 'all';
  search: string;
  onClearKind: () => void;
  onClearSearch: () => void;
}

/** What the list is narrowed down to, with a way out of each. */
export function ActiveFilters({ kind, search, onClearKind, onClearSearch }: ActiveFiltersProps) {
  if (kind === 'all' && search === '') return null;
  return (
    <View style={styles.row}>
      <Text preset="caption" color="medium">
        Active filters:
      </Text>
      {kind !== 'all' && (
        <FilterChip text={kind === 'sale' ? 'Sales only' : 'Services only'} onClear={onClearKind} />
      )}
      {search !== '' && <FilterChip text={`Search: ${search}`} onClear={onClearSearch} />}
    </View>
  );
}

function FilterChip({ text, onClear }: { text: string; onClear: () => void }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: `${colors.primary}1A` }]}>
      <Text preset="caption" color="primary" numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <IconButton icon="close" label={`Remove ${text}`} size={16} color="primary" onPress={onClear} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  chip: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', borderRadius: 22, paddingLeft: 12 },
  text: { flexShrink: 1, fontWeight: '600' },
});
