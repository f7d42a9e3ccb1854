import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { Text } from './Text';

interface SectionHeadingProps {
  title: string;
  /** The gap between the elements of its parent. */
  gap: number;
  /** In small grey capitals, for a group within a section. */
  isQuiet?: boolean;
  /** Shown at the right end. */
  children?: ReactNode;
}

/** A heading, closer to the following content than to the previous one. */
export function SectionHeading({ title, gap, isQuiet, children }: SectionHeadingProps) {
  const isWide = useWideWindow();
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
      {children && <View style={[styles.end, isWide && styles.atEdge]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  // The height is the same with and without a button, since two sections may be side by side.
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
  // A button's touch target is higher than its text, and extends into the space around the heading.
  end: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginVertical: -10 },
  // Its text ends where the content below does.
  atEdge: { marginRight: -9 },
});
