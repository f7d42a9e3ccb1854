import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useWideWindow } from '@/hooks/ui/useWideWindow';

interface ChipRowProps {
  /** What the chips choose. */
  label: string;
  children: ReactNode;
}

/** Chips in one line that scrolls. In a wide window they wrap, for a mouse can't push a line sideways. */
export function ChipRow({ label, children }: ChipRowProps) {
  if (useWideWindow()) {
    return (
      <View role="radiogroup" accessibilityLabel={label} style={styles.wrapped}>
        {children}
      </View>
    );
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      role="radiogroup"
      accessibilityLabel={label}
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Runs to the window's edges, past the screen's own spacing.
  row: { flexGrow: 0, flexShrink: 0, marginHorizontal: -16 },
  chips: { gap: 6, paddingHorizontal: 16, minWidth: '100%' },
  wrapped: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
