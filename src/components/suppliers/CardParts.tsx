import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';

/** Content at both ends of a card's line, or stacked if there is no room. */
export function Spread({ children }: { children: ReactNode }) {
  return <View style={styles.spread}>{children}</View>;
}

/** A note on a record, if there is one. */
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
