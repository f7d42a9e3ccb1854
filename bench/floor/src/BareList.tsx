import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, useWindowDimensions, View } from 'react-native';

const ROWS = Array.from({ length: 5000 }, (_, index) => `Row ${index + 1}`);
/** So that a row has as many elements as in the app's tables. */
const CELLS = Array.from({ length: 15 }, (_, index) => `Cell ${index + 2}`);

/** The size of the app's pages. */
const PAGE = 20;

/**
 * The baseline for long lists: lines of text, or rows of plain cells in wide windows, and a search field. As in
 * the app, scrolling adds page after page, and a search goes through all rows.
 */
export default function BareList() {
  const [text, setText] = useState('');
  const [loaded, setLoaded] = useState(PAGE);
  const isWide = useWindowDimensions().width >= 768;
  return (
    <View style={styles.fill}>
      <TextInput aria-label="Search" value={text} onChangeText={setText} />
      <FlashList
        data={text ? ROWS.filter((row) => row.includes(text)) : ROWS.slice(0, loaded)}
        onEndReached={text ? undefined : () => setLoaded(loaded + PAGE)}
        renderItem={({ item }) => (isWide ? <Cells first={item} /> : <Text style={styles.row}>{item}</Text>)}
      />
    </View>
  );
}

function Cells({ first }: { first: string }) {
  return (
    <View style={styles.cells}>
      {[first, ...CELLS].map((text) => (
        <Text key={text} style={styles.cell}>
          {text}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { padding: 16 },
  cells: { flexDirection: 'row', height: 56, alignItems: 'center' },
  cell: { flex: 1 },
});
