import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

interface ChipRowProps {
  /** What the chips choose. */
  label: string;
  children: ReactNode;
}

/** Chips in one line, which scrolls where the window is too narrow for them. */
export function ChipRow({ label, children }: ChipRowProps) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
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
});
