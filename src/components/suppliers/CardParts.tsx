import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';

/** Things at both ends of a card's line; below each other where there is no room. */
export function Spread({ children }: { children: ReactNode }) {
  return <View style={styles.spread}>{children}</View>;
}

/** What somebody wrote about a record, if anything. */
export function Remark({ text }: { text: string }) {
  return text ? (
    <Text preset="bodySmall" color="medium" style={styles.remark}>
      {text}
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  spread: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  remark: { fontStyle: 'italic' },
});
