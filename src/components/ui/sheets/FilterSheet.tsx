import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../Button';
import { Sheet } from './Sheet';

interface FilterSheetProps {
  title: string;
  /** The groups of choices, whose values the screen holds. */
  children: ReactNode;
  onApply: () => void;
  onClear: () => void;
  onClose: () => void;
}

/** Where a list is narrowed down. */
export function FilterSheet({ title, children, onApply, onClear, onClose }: FilterSheetProps) {
  return (
    <Sheet
      title={title}
      onClose={onClose}
      footer={
        <>
          <Button kind="outline" title="Clear All" onPress={onClear} style={styles.button} />
          <Button title="Apply Filters" onPress={onApply} style={styles.button} />
        </>
      }
    >
      {children}
    </Sheet>
  );
}

const styles = StyleSheet.create({ button: { flex: 1 } });
