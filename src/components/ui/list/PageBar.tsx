import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { IconButton } from '../IconButton';
import { Text } from '../Text';

interface PageBarProps {
  page: number;
  pageSize: number;
  total: number;
  noun: string;
  isBusy: boolean;
  onPage: (page: number) => void;
  onPageSize: (size: number) => void;
}

const SIZES = [10, 20, 50, 100];

/** Where a list with numbered pages is, and the way to its other pages. */
export function PageBar({ page, pageSize, total, noun, isBusy, onPage, onPageSize }: PageBarProps) {
  const { colors } = useTheme();
  const lastPage = Math.max(1, Math.ceil(total / pageSize));
  const first = (page - 1) * pageSize + 1;
  const last = Math.min(page * pageSize, total);
  return (
    <View style={[styles.bar, { borderTopColor: colors.border }]}>
      <Text preset="bodySmall" color="medium">{`Showing ${first} to ${last} of ${total} ${noun}`}</Text>
      <View style={styles.group}>
        <IconButton
          icon="chevron-back"
          label="Previous page"
          disabled={isBusy || page <= 1}
          onPress={() => onPage(page - 1)}
        />
        <Text preset="bodySmall">{`Page ${page} of ${lastPage}`}</Text>
        <IconButton
          icon="chevron-forward"
          label="Next page"
          disabled={isBusy || page >= lastPage}
          onPress={() => onPage(page + 1)}
        />
      </View>
      <View role="radiogroup" accessibilityLabel="Rows on a page" style={styles.group}>
        <Text preset="bodySmall" color="medium">
          Show:
        </Text>
        {SIZES.map((size) => {
          const isChosen = size === pageSize;
          return (
            <Pressable
              key={size}
              role="radio"
              accessibilityLabel={String(size)}
              aria-checked={isChosen}
              onPress={() => onPageSize(size)}
              style={styles.size}
            >
              <Text
                preset="bodySmall"
                color={isChosen ? 'primary' : 'text'}
                style={isChosen && styles.chosen}
              >
                {size}
              </Text>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 24,
    paddingHorizontal: 16,
    borderTopWidth: 1,
  },
  group: { flexDirection: 'row', alignItems: 'center' },
  size: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  chosen: { fontWeight: '700' },
});
