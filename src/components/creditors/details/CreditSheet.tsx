import type { ReactNode } from 'react';
import { CloseButton } from '@/components/ui/sheets/CloseButton';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { SheetButton } from '@/components/ui/sheets/SheetFooter';
import { ToolButton } from '@/components/ui/ToolButton';
import { useTask } from '@/hooks/data/forms/useTask';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { ToastOptions } from '@/utils/documents/printExport';

/** The props that both details get from the screen. */
export interface CreditDetailsProps {
  onPay: () => void;
  /** The figures are being reloaded, so payments are disabled. */
  isStale?: boolean;
  onClose: () => void;
}

interface CreditSheetProps extends CreditDetailsProps {
  title: string;
  /** Passes the options on to the document. */
  print: (options: ToastOptions) => Promise<boolean>;
  /** The pay button's text, if there is room; false if nothing is owed. */
  payText: string | false;
  children: ReactNode;
}

/** The layout of a debt's details, with buttons to print and to pay. */
export function CreditSheet(props: CreditSheetProps) {
  const { title, print, payText, onPay, isStale, onClose, children } = props;
  const isWide = useWideWindow();
  const printing = useTask();
  return (
    <DetailsSheet
      title={title}
      onClose={onClose}
      right={
        <ToolButton
          icon="print-outline"
          label="Print"
          isBusy={printing.isBusy}
          onPress={() => printing.run(() => sendDocument(print, { isAlert: true, success: '' }))}
        />
      }
      footer={
        <>
          <CloseButton onPress={onClose} />
          {payText && (
            <SheetButton
              title={isWide ? payText : 'Pay'}
              icon="cash-outline"
              onPress={onPay}
              disabled={isStale}
            />
          )}
        </>
      }
    >
      {children}
    </DetailsSheet>
  );
}
