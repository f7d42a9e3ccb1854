import type { ComponentProps } from 'react';
import { DialogText } from '@/components/ui/overlay/DialogCard';
import { ConfirmDialog } from '@/components/ui/sheets/ConfirmDialog';
import { Text } from '@/components/ui/Text';
import type { Sale } from '@/domain/sales/sale';
import { isPendingSale } from '@/domain/sales/saleFigures';
import { customerNameOf } from '@/domain/shared/people';
import { useCurrency } from '@/hooks/session/useCurrency';

type DialogProps = Pick<
  ComponentProps<typeof ConfirmDialog>,
  'onConfirm' | 'refusalText' | 'tellFailure' | 'onClose'
> & {
  /** The newest version: if the payment is no longer pending, nothing can be confirmed. */
  sale: Sale;
};

export function PaymentConfirmModal({ sale, ...dialog }: DialogProps) {
  const { formatCurrency } = useCurrency();
  return (
    <ConfirmDialog
      title="Confirm Payment"
      subject={sale.id}
      icon="cash-outline"
      accent="success"
      confirmText="Confirm Payment"
      disabled={!isPendingSale(sale)}
      {...dialog}
    >
      <DialogText>
        Process payment of{' '}
        <Text preset="button" color="success">
          {formatCurrency(sale.totalAmount)}
        </Text>{' '}
        for {customerNameOf(sale)}?
      </DialogText>
    </ConfirmDialog>
  );
}

interface CancelSaleModalProps extends DialogProps {
  text: string;
  confirmText: string;
}

/** Asks for a reason and cancels the sale. */
export function CancelSaleModal({ sale, text, ...dialog }: CancelSaleModalProps) {
  return (
    <ConfirmDialog
      title="Cancel Sale"
      subject={sale.id}
      icon="alert-circle-outline"
      accent="danger"
      cancelText="Keep Sale"
      disabled={!isPendingSale(sale)}
      reason={{ label: 'Reason for cancellation *', placeholder: 'Please provide a reason...' }}
      {...dialog}
    >
      <DialogText>{text}</DialogText>
    </ConfirmDialog>
  );
}
