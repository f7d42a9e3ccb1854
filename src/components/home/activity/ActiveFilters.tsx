import { View } from 'react-native';
import { filterLine, SetFilter } from '@/components/ui/fields/choices/FilterChip';
import { Text } from '@/components/ui/Text';
import type { ActivityKind } from '@/domain/home/activity';

interface ActiveFiltersProps {
  kind: ActivityKind | 'all';
  search: string;
  onClearKind: () => void;
  onClearSearch: () => void;
}

/** The list's active filters, with buttons to remove them. */
export function ActiveFilters({ kind, search, onClearKind, onClearSearch }: ActiveFiltersProps) {
  if (kind === 'all' && search === '') return null;
  return (
    <View style={filterLine}>
      <Text preset="caption" color="medium">
        Active filters:
      </Text>
      {kind !== 'all' && (
        <SetFilter text={kind === 'sale' ? 'Sales only' : 'Services only'} onRemove={onClearKind} />
      )}
      {search !== '' && <SetFilter text={`Search: ${search}`} onRemove={onClearSearch} />}
    </View>
  );
}
