import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';

const ROWS = Array.from({ length: 5000 }, (_, index) => `Row ${index + 1}`);

/** Lines of text and a field that searches them: what a long list costs before anything of the app is in it. */
export default function BareList() {
  const [text, setText] = useState('');
  return (
    <View style={styles.fill}>
      <TextInput aria-label="Search" value={text} onChangeText={setText} />
      <FlashList
        data={ROWS.filter((row) => row.includes(text))}
        renderItem={({ item }) => <Text style={styles.row}>{item}</Text>}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, row: { padding: 16 } });
