import { TransactionDetailsModal } from '@/components/accounts/TransactionDetailsModal';
import { AdjustmentDetailsModal } from '@/components/adjustments/details/AdjustmentDetailsModal';
import { DamageDetailsModal } from '@/components/damages/details/DamageDetailsModal';
import { PromoDetailsModal } from '@/components/damages/details/PromoDetailsModal';
import { ExpenseEntryDetailsModal } from '@/components/expenses/ExpenseEntryDetailsModal';
import { SalesDetailsModal } from '@/components/sales/details/SalesDetailsModal';
import { ServiceDetailsModal } from '@/components/services/ServiceDetailsModal';
import { PurchaseOrderDetailsModal } from '@/components/supplies/details/PurchaseOrderDetailsModal';
import { useCancelSupply } from '@/components/supplies/status/useCancelSupply';
import type { Sale } from '@/domain/sales/sale';
import { mayOpen, type RouteName } from '@/domain/session/routes';
import type { OrderRecord } from '@/domain/supplies/supply';
import { usePendingSales } from '@/hooks/sales/usePendingSales';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { LinkedRecord } from '@/services/notifications/linkedRecord';
import { showToast } from '@/stores/ui/overlays';

type ShownRecord = Extract<LinkedRecord, { record: unknown }>;

/** The list that each sheet's "View All" opens. */
const LISTS: Record<ShownRecord['kind'], RouteName> = {
  sales: '(screens)/sales/index',
  saleReturn: '(screens)/sales/returns',
  adjustment: '(screens)/inventory/stock-adjustments/index',
  damage: '(screens)/inventory/damages/index',
  promo: '(screens)/inventory/promotions/index',
  supply: '(screens)/orders/supplies',
  orderReturn: '(screens)/orders/returns',
  renderedService: '(screens)/services/index',
  service: '(screens)/services/index',
  expense: '(screens)/finance/expenses/all-expenses',
  transaction: '(screens)/finance/accounts/summary',
};

interface RecordSheetProps {
  shown: ShownRecord;
  /** Called when the record was paid, confirmed, cancelled or delivered. */
  onChanged: () => void;
  onClose: () => void;
}

/** The details of a record, in the sheet of its own feature. */
export function RecordSheet({ shown, onChanged, onClose }: RecordSheetProps) {
  const viewer = useSignedIn();
  const sheet = { onClose, showViewAll: mayOpen(viewer, LISTS[shown.kind]) };

  switch (shown.kind) {
    case 'sales':
      return <SaleSheet sale={shown.record} onChanged={onChanged} {...sheet} />;
    case 'saleReturn':
      return <SalesDetailsModal record={shown.record} recordType="returns" onClose={onClose} />;
    case 'adjustment':
      return <AdjustmentDetailsModal adjustment={shown.record} {...sheet} />;
    case 'damage':
      return <DamageDetailsModal damage={shown.record} {...sheet} />;
    case 'promo':
      return <PromoDetailsModal promo={shown.record} {...sheet} />;
    case 'supply':
    case 'orderReturn':
      return <OrderSheet order={shown.record} onChanged={onChanged} {...sheet} />;
    case 'renderedService':
      return <ServiceDetailsModal recordType="rendered" record={shown.record} {...sheet} />;
    case 'service':
      return <ServiceDetailsModal recordType="services" record={shown.record} {...sheet} />;
    case 'expense':
      return <ExpenseEntryDetailsModal visible expenseEntry={shown.record} {...sheet} />;
    case 'transaction':
      return <TransactionDetailsModal visible transaction={shown.record} {...sheet} />;
  }
}

type ActingSheetProps = Omit<RecordSheetProps, 'shown'> & { showViewAll: boolean };

function SaleSheet({ sale, showViewAll, onChanged, onClose }: ActingSheetProps & { sale: Sale }) {
  const pending = usePendingSales(onChanged);
  return (
    <SalesDetailsModal
      record={sale}
      recordType="sales"
      showViewAllSales={showViewAll}
      onPaymentSuccess={onChanged}
      onClose={onClose}
      {...pending}
    />
  );
}

function OrderSheet({ onChanged, ...sheet }: ActingSheetProps & { order: OrderRecord }) {
  const cancelSupply = useCancelSupply();

  async function cancel(...cancellation: Parameters<typeof cancelSupply>) {
    await cancelSupply(...cancellation);
    showToast('Supply cancelled');
    onChanged();
  }
  return (
    <PurchaseOrderDetailsModal
      isOpen
      onUpdateStatus={onChanged}
      onUpdatePaymentType={onChanged}
      onCancelSupply={cancel}
      {...sheet}
    />
  );
}
