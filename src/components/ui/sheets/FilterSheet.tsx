import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../Button';
import { Sheet } from './Sheet';

interface FilterSheetProps {
  title: string;
  /** Groups of options, whose values the screen has. */
  children: ReactNode;
  onApply: () => void;
  onClear: () => void;
  clearText?: string;
  onClose: () => void;
}

/** The filters of a list. */
export function FilterSheet(props: FilterSheetProps) {
  const { title, children, onApply, onClear, clearText = 'Clear All', onClose } = props;
  return (
    <Sheet
      title={title}
      onClose={onClose}
      footer={
        <>
          <Button kind="outline" title={clearText} onPress={onClear} style={styles.button} />
          <Button title="Apply Filters" onPress={onApply} style={styles.button} />
        </>
      }
    >
      {children}
    </Sheet>
  );
}

const styles = StyleSheet.create({ button: { flex: 1 } });
