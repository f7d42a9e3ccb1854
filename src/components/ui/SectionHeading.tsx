import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from './Text';

interface SectionHeadingProps {
  title: string;
  /** What its parent keeps free between its parts. */
  gap: number;
  /** In small grey capitals, over a group of a section. */
  isQuiet?: boolean;
  /** Stands at the right end. */
  children?: ReactNode;
}

/** Names what follows, and stands nearer to it than to what came before. */
export function SectionHeading({ title, gap, isQuiet, children }: SectionHeadingProps) {
  return (
    <View style={[styles.line, { marginTop: 24 - gap, marginBottom: 8 - gap }]}>
      <Text
        role="heading"
        preset={isQuiet ? 'caption' : 'button'}
        color={isQuiet ? 'medium' : 'text'}
        style={[styles.title, isQuiet ? styles.quiet : styles.large]}
      >
        {title}
      </Text>
      {children && <View style={styles.end}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  // As high without a button as with one, since two sections can stand side by side.
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 8,
    minHeight: 24,
  },
  title: { flexGrow: 1 },
  large: { fontSize: 18 },
  quiet: { textTransform: 'uppercase', fontWeight: '600' },
  // A button's touch target is higher than its text, and reaches into the space around the heading.
  end: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginVertical: -10 },
});
