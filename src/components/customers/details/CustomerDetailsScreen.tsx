import { useState } from 'react';
import { BulkPaymentModal } from '@/components/creditors/payment/BulkPaymentModal';
import { PaymentModal } from '@/components/creditors/payment/PaymentModal';
import type { Column } from '@/components/ui/list/columns';
import { moneyColumn } from '@/components/ui/list/moneyColumn';
import type { RowAction } from '@/components/ui/list/RowActions';
import type { AggregatedCreditor, CreditRecord } from '@/domain/creditors/creditRecord';
import type { PaidDebts } from '@/domain/creditors/debtPayment';
import { amountOwed, withLessOwed } from '@/domain/customers/creditFigures';
import type { Customer } from '@/domain/customers/customer';
import {
  type CustomerHistoryRecord,
  formatRecordDate,
  isPayable,
  recordMoment,
  toCreditRecord,
} from '@/domain/customers/customerHistory';
import { may } from '@/domain/session/rights';
import { type HistoryRow, useCustomerRecords } from '@/hooks/customers/useCustomerHistory';
import { useCustomers } from '@/hooks/customers/useCustomers';
import { useShownCustomer } from '@/hooks/customers/useShownCustomer';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { showToast } from '@/stores/ui/overlays';
import { exceeds, type Money } from '@/utils/values/money';
import { owedColor } from '../CustomerFacts';
import { CreditHead } from './CreditHead';
import { CustomerFrame, NoCustomer } from './CustomerFrame';
import { HistoryCard, HistoryFoot, historyColumns, rowLabel } from './HistoryCard';
import { HistoryList } from './HistoryList';
import { PayAllBar } from './PayAllBar';
import { RecordDetailsSheet } from './RecordDetailsSheet';
import { getSourceTypeBadge, SourceBadge } from './recordBadges';
import { RECORD_DOCUMENTS, useHistoryDocuments } from './useHistoryDocuments';

type Row = HistoryRow<CustomerHistoryRecord>;

/** A payment loads the data that it is based on itself, whatever the screen behind it does. */
type OpenSheet = { rowId: string } | { debt: CreditRecord } | { balance: AggregatedCreditor };

interface CustomerDetailsScreenProps {
  customerId: string;
  /** The caller's version of the customer, shown until the response arrives. */
  prefill?: Customer;
  /** Set if it is a sheet above its caller. */
  onClose?: () => void;
}

/** A customer's credit, sales and manual credit, with buttons for payments. */
export function CustomerDetailsScreen({ customerId, prefill, onClose }: CustomerDetailsScreenProps) {
  const shown = useShownCustomer(customerId, prefill);
  if (!shown.customer) return <NoCustomer shown={shown} onClose={onClose} />;
  return (
    <Details key={customerId} customer={shown.customer} reloadCustomer={shown.reload} onClose={onClose} />
  );
}

function Details(props: { customer: Customer; reloadCustomer: () => unknown; onClose?: () => void }) {
  const { customer, reloadCustomer, onClose } = props;
  const { role } = useSignedIn();
  const { showCustomer } = useCustomers();
  const { formatCurrency } = useCurrency();
  const isWide = useWideWindow();
  const history = useCustomerRecords(customer);
  const { list } = history;
  const documents = useHistoryDocuments(RECORD_DOCUMENTS, customer, history);
  const [opened, setOpened] = useState<OpenSheet | null>(null);
  const close = () => setOpened(null);

  const mayReceive = may(role, 'receivePayment');
  const owed = amountOwed(customer, 'effectiveIfGiven');
  const viewed =
    opened && 'rowId' in opened ? list.matching.find(({ id }) => id === opened.rowId) : undefined;
  const openRecordDetails = (row: Row) => setOpened({ rowId: row.id });

  function handlePayRecord(record: CustomerHistoryRecord) {
    const debt = toCreditRecord(record, customer);
    if (debt) setOpened({ debt });
    else showToast('This record has no outstanding balance', 'info');
  }

  const paying = (record: CustomerHistoryRecord) => ({
    onPress: () => handlePayRecord(record),
    disabled: list.isStale,
  });

  async function handlePayAllOutstanding() {
    const balance = await history.loadBalance();
    // The user may have opened something else in the meantime.
    if (balance) setOpened((current) => current ?? { balance });
    else showToast('No outstanding balance to pay', 'info');
  }

  /**
   * Updates the figures at once, so that they no longer offer the payment, even if a reload fails. `customer` is
   * the one of the press that booked it, so that a reload after a lost response can't subtract it twice.
   */
  function afterPayment(paid: PaidDebts, lessOwed: number) {
    showCustomer(withLessOwed(customer, lessOwed));
    list.changeRows((rows) =>
      rows.map((row) => {
        const debt = toCreditRecord(row.record, customer);
        return debt ? { ...row, record: { ...row.record, ...paid.get(debt.key) } } : row;
      }),
    );
    reloadCustomer();
    list.refresh();
  }

  function actionsFor(row: Row): RowAction[] {
    const actions = documents.ofRecord(row.record);
    if (mayReceive && isPayable(row.record)) {
      actions.unshift({ icon: 'cash-outline', label: 'Pay', color: 'success', ...paying(row.record) });
    }
    if (isWide) actions.push({ icon: 'eye-outline', label: 'View', onPress: () => openRecordDetails(row) });
    return actions;
  }

  return (
    <CustomerFrame customer={customer} documents={documents.ofPeriod} onClose={onClose}>
      <HistoryList
        history={history}
        noun="records"
        nameOf={({ record }) =>
          [
            getSourceTypeBadge(record.sourceType).label,
            formatCurrency(record.totalAmount),
            formatRecordDate(recordMoment(record)),
          ].join(', ')
        }
        title="Records"
        emptyText="No records found for this period"
        onRefresh={reloadCustomer}
        card={(row) => (
          <HistoryCard row={row} moment={recordMoment(row.record)}>
            <SourceBadge record={row.record} />
          </HistoryCard>
        )}
        cardFoot={({ record }) => (
          <HistoryFoot paymentType={record.paymentType} isPayable={mayReceive && isPayable(record)} />
        )}
        columns={recordColumns(formatCurrency)}
        onOpen={openRecordDetails}
        actions={actionsFor}
        mostActions={4}
      >
        <CreditHead customer={customer} reading="effectiveIfGiven" />
        {mayReceive && exceeds(owed, 0) && <PayAllBar owed={owed} onPress={handlePayAllOutstanding} />}
      </HistoryList>
      {viewed && (
        <RecordDetailsSheet
          record={viewed.record}
          documents={documents.ofRecord(viewed.record)}
          receiving={mayReceive ? paying(viewed.record) : undefined}
          onClose={close}
        />
      )}
      {opened && 'debt' in opened && (
        <PaymentModal creditor={opened.debt} onPaymentSuccess={afterPayment} onClose={close} />
      )}
      {opened && 'balance' in opened && (
        <BulkPaymentModal
          customer={opened.balance}
          readBalance={history.loadBalance}
          onPaymentSuccess={afterPayment}
          onClose={close}
        />
      )}
    </CustomerFrame>
  );
}

function recordColumns(money: Money): Column<Row>[] {
  const { date, amount, payment, status } = historyColumns(recordMoment, money);
  return [
    { title: 'Type', width: 88, cell: ({ record }) => <SourceBadge record={record} /> },
    { title: 'Record #', width: 104, cell: rowLabel },
    date,
    amount,
    moneyColumn({
      title: 'Outstanding',
      amountOf: ({ record }) => record.outstandingAmount,
      money,
      color: ({ record }) => owedColor(record.outstandingAmount),
    }),
    payment,
    status,
  ];
}
