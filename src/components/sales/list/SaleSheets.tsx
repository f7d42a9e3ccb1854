import type { Sale } from '@/domain/sales/sale';
import { usePendingSales } from '@/hooks/sales/usePendingSales';
import { SalesDetailsModal } from '../details/SalesDetailsModal';
import { CancelSaleModal, PaymentConfirmModal } from '../PendingSaleDialogs';
import { confirmationRefusal } from './confirmationRefusal';

export interface OpenSheet {
  kind: 'details' | 'confirm' | 'cancel';
  sale: Sale;
}

interface SaleSheetsProps extends OpenSheet {
  recordType: 'sales' | 'returns';
  isStale: boolean;
  onChanged: (sale: Sale) => void;
  onClose: () => void;
}

/** The sheets for a row of the list. */
export function SaleSheets({ kind, sale, recordType, isStale, onChanged, onClose }: SaleSheetsProps) {
  const pending = usePendingSales(onChanged);
  if (kind === 'details') {
    return (
      <SalesDetailsModal
        record={sale}
        recordType={recordType}
        isStale={isStale}
        onPaymentSuccess={onChanged}
        onClose={onClose}
        {...pending}
      />
    );
  }
  if (kind === 'confirm') {
    return (
      <PaymentConfirmModal
        sale={sale}
        refusalText={confirmationRefusal}
        onConfirm={() => pending.onUpdateStatus(sale, 'Sale marked as paid successfully').then(onClose)}
        onClose={onClose}
      />
    );
  }
  return (
    <CancelSaleModal
      sale={sale}
      text={`You are about to cancel sale #${sale.id}. This action will restore inventory and cannot be undone.`}
      confirmText="Confirm Cancellation"
      onConfirm={(reason) => pending.onCancelSale(sale, reason).then(onClose)}
      onClose={onClose}
    />
  );
}
