import type { ReactNode } from 'react';
import { Sheet } from './Sheet';
import { SheetButton } from './SheetFooter';

interface FilterSheetProps {
  title: string;
  /** Groups of options, whose values the screen has. */
  children: ReactNode;
  onApply: () => void;
  onClear: () => void;
  /** Whether any filter is set, applied or not. If hidden instead of disabled, the button could appear under a finger. */
  isAnySet: boolean;
  clearText?: string;
  onClose: () => void;
}

/** The filters of a list. */
export function FilterSheet(props: FilterSheetProps) {
  const { title, children, onApply, onClear, isAnySet, clearText = 'Clear All', onClose } = props;
  return (
    <Sheet
      title={title}
      onClose={onClose}
      isCentred
      footer={
        <>
          <SheetButton kind="outline" title={clearText} onPress={onClear} disabled={!isAnySet} />
          <SheetButton title="Apply Filters" onPress={onApply} />
        </>
      }
    >
      {children}
    </Sheet>
  );
}
