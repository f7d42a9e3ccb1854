import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/ui/Button';
import { IconButton } from '@/components/ui/IconButton';
import { CloseButton } from '@/components/ui/sheets/CloseButton';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { useTask } from '@/hooks/data/forms/useTask';
import type { Unread } from '@/hooks/data/unread';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { ToastOptions } from '@/utils/documents/printExport';

/** What the creditors screen gives both of its details. */
export interface CreditDetailsProps {
  onPay: () => void;
  /** The figures may be out of date: nothing can be paid on them. */
  isStale?: boolean;
  /** Why they are. */
  unread?: Unread | null;
  onClose: () => void;
}

interface CreditSheetProps extends CreditDetailsProps {
  title: string;
  /** Hands the options on to the document. */
  print: (options: ToastOptions) => Promise<boolean>;
  /** The pay button's text where there is room; none when nothing is owed. */
  payText: string | false;
  children: ReactNode;
}

/** The frame of a debt's details: it can be printed, and leads to its payment. */
export function CreditSheet(props: CreditSheetProps) {
  const { title, print, payText, onPay, isStale, unread, onClose, children } = props;
  const isWide = useWideWindow();
  const printing = useTask();
  return (
    <DetailsSheet
      title={title}
      onClose={onClose}
      unread={payText ? unread : null}
      right={
        <IconButton
          icon="print-outline"
          label="Print"
          color="primary"
          isBusy={printing.isBusy}
          onPress={() => printing.run(() => sendDocument(print, { isAlert: true, success: '' }))}
        />
      }
      footer={
        <>
          <CloseButton onPress={onClose} />
          {payText && (
            <Button
              title={isWide ? payText : 'Pay'}
              icon="cash-outline"
              onPress={onPay}
              disabled={isStale}
              style={styles.button}
            />
          )}
        </>
      }
    >
      {children}
    </DetailsSheet>
  );
}

const styles = StyleSheet.create({ button: { flex: 1 } });
