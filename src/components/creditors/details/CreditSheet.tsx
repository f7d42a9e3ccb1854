import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/ui/Button';
import { DetailsLayout } from '@/components/ui/details/DetailsSection';
import { IconButton } from '@/components/ui/IconButton';
import { Sheet } from '@/components/ui/sheets/Sheet';
import { useTask } from '@/hooks/data/forms/useTask';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { alert } from '@/stores/core/overlays';

/** What the creditors screen gives both of its details. */
export interface CreditDetailsProps {
  onPay: () => void;
  /** The figures may be out of date: nothing can be paid on them. */
  isStale?: boolean;
  onClose: () => void;
}

interface CreditSheetProps extends CreditDetailsProps {
  title: string;
  onPrint: () => Promise<unknown>;
  printFailure: string;
  /** The pay button's text where there is room; none when nothing is owed. */
  payText: string | false;
  children: ReactNode;
}

/** The frame of a debt's details: it can be printed, and leads to its payment. */
export function CreditSheet(props: CreditSheetProps) {
  const { title, onPrint, printFailure, payText, onPay, isStale, onClose, children } = props;
  const isWide = useWideWindow();
  const printing = useTask(() => alert('Error', printFailure));
  return (
    <Sheet
      title={title}
      onClose={onClose}
      maxWidth={880}
      footer={
        <>
          <IconButton
            icon="print-outline"
            label="Print"
            color="primary"
            isBusy={printing.isBusy}
            onPress={() => printing.run(onPrint)}
          />
          <Button kind="outline" title="Close" onPress={onClose} style={styles.button} />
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
      <DetailsLayout>{children}</DetailsLayout>
    </Sheet>
  );
}

const styles = StyleSheet.create({ button: { flex: 1 } });
