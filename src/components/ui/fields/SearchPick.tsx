import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import { useLoad } from '@/hooks/data/useLoad';
import { type SearchOptions, useSearchText } from '@/hooks/data/useSearchText';
import { useTheme } from '@/hooks/ui/useTheme';
import { Button } from '../Button';
import { Text } from '../Text';
import { SearchField } from './SearchField';

interface SearchPickProps<Item> {
  /** What is searched for, in small letters and the plural. */
  noun: string;
  placeholder: string;
  /** Asks for the first matches. */
  search: (text: string) => Promise<Item[]>;
  /** When a search starts: by default 500 ms after the last key, from two characters on. */
  options?: SearchOptions;
  describe: (item: Item) => { title: string; note?: string; value?: string };
  onPick: (item: Item) => void;
  /** Offers to create what wasn't found. */
  onCreate?: (text: string) => void;
}

const FROM_TWO: SearchOptions = { leastLength: 2 };

/** Finds records of the service by a text and hands on the one that is picked; then the next can be searched for. */
export function SearchPick<Item extends { id: Identifier }>(props: SearchPickProps<Item>) {
  const { noun, placeholder, search, options = FROM_TWO, describe, onPick, onCreate } = props;
  const { colors } = useTheme();
  const { wanted, field, search: searchFor } = useSearchText(options);
  const { data, failure, isLoading, reload } = useLoad(
    wanted === '' ? null : wanted,
    () => search(wanted),
    `Failed to search ${noun}`,
  );
  return (
    <View>
      <SearchField label={`Search ${noun}`} placeholder={placeholder} isBusy={isLoading} {...field} />
      {wanted !== '' && (
        <View style={[styles.panel, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
          {isLoading && !data && (
            <View style={styles.note}>
              <ActivityIndicator color={colors.primary} />
              <Text color="medium">{`Searching ${noun}...`}</Text>
            </View>
          )}
          {failure && !isLoading && (
            <View style={styles.note}>
              <Text color="danger" style={styles.texts}>
                {failure.message}
              </Text>
              <Button kind="link" title="Try Again" onPress={reload} />
            </View>
          )}
          {data?.map((item) => (
            <Match
              key={item.id}
              {...describe(item)}
              onPress={() => {
                searchFor('');
                onPick(item);
              }}
            />
          ))}
          {data?.length === 0 &&
            (onCreate ? (
              <Button kind="link" icon="add" title={`Create "${wanted}"`} onPress={() => onCreate(wanted)} />
            ) : (
              <Text color="medium" style={styles.note}>{`No ${noun} found`}</Text>
            ))}
        </View>
      )}
    </View>
  );
}

interface MatchProps {
  title: string;
  note?: string;
  value?: string;
  onPress: () => void;
}

function Match({ title, note, value, onPress }: MatchProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      accessibilityLabel={title}
      onPress={onPress}
      style={({ pressed }) => [styles.match, pressed && { backgroundColor: colors.light }]}
    >
      <View style={styles.texts}>
        <Text>{title}</Text>
        {note && (
          <Text preset="caption" color="medium">
            {note}
          </Text>
        )}
      </View>
      {value && <Text preset="bodySmall">{value}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: { marginTop: 8, borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  note: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  match: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  texts: { flex: 1, gap: 2 },
});
