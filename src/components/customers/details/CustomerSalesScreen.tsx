import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { ItemCard } from '@/components/shared/bills/ItemCard';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import type { RowAction } from '@/components/ui/list/RowActions';
import type { Action } from '@/components/ui/sheets/ActionBar';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { Text } from '@/components/ui/Text';
import type { Customer } from '@/domain/customers/customer';
import { formatRecordDate, taxLabel } from '@/domain/customers/customerHistory';
import type { Sale } from '@/domain/sales/sale';
import { shownGoods } from '@/domain/sales/saleFigures';
import { useCustomerSales } from '@/hooks/customers/useCustomerHistory';
import { useShownCustomer } from '@/hooks/customers/useShownCustomer';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { mapPaymentType } from '@/utils/documents/paymentTypes';
import { formatDateTime } from '@/utils/values/dates';
import { CreditHead } from './CreditHead';
import { CustomerFrame, NoCustomer } from './CustomerFrame';
import { HistoryCard, HistoryFoot, historyColumns, rowLabel } from './HistoryCard';
import { HistoryList } from './HistoryList';
import { StatusBadge } from './recordBadges';
import { SALE_DOCUMENTS, useHistoryDocuments } from './useHistoryDocuments';

/** The credit and sales of the customer in the route's `id`, without payments. */
export function CustomerDetailsScreen() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  const shown = useShownCustomer(id);
  if (!shown.customer) return <NoCustomer shown={shown} />;
  return <SalesHistory key={id} customer={shown.customer} reloadCustomer={shown.reload} />;
}

function SalesHistory({ customer, reloadCustomer }: { customer: Customer; reloadCustomer: () => unknown }) {
  const { formatCurrency } = useCurrency();
  const isWide = useWideWindow();
  const history = useCustomerSales(customer.id);
  const documents = useHistoryDocuments(SALE_DOCUMENTS, customer, history);
  const [sale, setSale] = useState<Sale | null>(null);
  const { date, amount, payment, status } = historyColumns(({ createdAt }) => createdAt, formatCurrency);

  function actionsFor(record: Sale): RowAction[] {
    const view: RowAction = { icon: 'eye-outline', label: 'View', onPress: () => setSale(record) };
    return [...documents.ofRecord(record), ...(isWide ? [view] : [])];
  }

  return (
    <CustomerFrame customer={customer} documents={documents.ofPeriod}>
      <HistoryList
        history={history}
        noun="sales"
        nameOf={({ record }) =>
          `${formatCurrency(record.totalAmount)}, ${formatRecordDate(record.createdAt)}`
        }
        title="Sales History"
        emptyText="No sales records found for this period"
        texts={{ loadingMore: 'Loading more sales...' }}
        onRefresh={reloadCustomer}
        card={(row) => <HistoryCard row={row} moment={row.record.createdAt} />}
        cardFoot={({ record }) => <HistoryFoot paymentType={record.paymentType} />}
        columns={[{ title: 'Invoice #', width: 104, cell: rowLabel }, date, amount, payment, status]}
        onOpen={({ record }) => setSale(record)}
        actions={({ record }) => actionsFor(record)}
      >
        <CreditHead customer={customer} reading="currentOnly" />
      </HistoryList>
      {sale && <SaleSheet sale={sale} documents={documents.ofRecord(sale)} onClose={() => setSale(null)} />}
    </CustomerFrame>
  );
}

function SaleSheet({ sale, documents, onClose }: { sale: Sale; documents: Action[]; onClose: () => void }) {
  const { formatCurrency: money } = useCurrency();
  return (
    <DetailsSheet title="Sale Details" actions={documents} onClose={onClose}>
      <DetailsSection
        title="Transaction Information"
        rows={[
          { label: 'Invoice #', value: sale.id || 'N/A' },
          { label: 'Date', value: formatDateTime(sale.createdAt) || 'N/A' },
          sale.salesTaxAmount > 0 && { label: taxLabel(sale), value: money(sale.salesTaxAmount) },
          sale.discount > 0 && { label: 'Discount', value: `- ${money(sale.discount)}` },
          { label: 'Total Amount', value: money(sale.totalAmount), color: 'primary', isStrong: true },
          { label: 'Payment Type', value: mapPaymentType(sale.paymentType) },
          { label: 'Status', value: <StatusBadge status={sale.status} /> },
        ]}
      />
      <DetailsSection title="Items Sold">
        {shownGoods(sale).lines.map((line, index) => (
          <ItemCard
            key={index}
            title={line.product.name}
            total={`Qty: ${line.product.quantity} × ${money(line.product.sellingPrice)} = ${money(line.lineTotal)}`}
          />
        ))}
      </DetailsSection>
      {sale.comment !== '' && (
        <DetailsSection title="Comment" isWhole>
          <Text preset="bodySmall">{sale.comment}</Text>
        </DetailsSection>
      )}
    </DetailsSheet>
  );
}
