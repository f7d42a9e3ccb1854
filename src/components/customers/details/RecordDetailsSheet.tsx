import { StyleSheet } from 'react-native';
import { ItemCard } from '@/components/shared/bills/ItemCard';
import { Button } from '@/components/ui/Button';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import type { Action } from '@/components/ui/sheets/ActionBar';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { tracingFacts } from '@/domain/creditors/creditDisplay';
import { type CustomerHistoryRecord, recordMoment, taxLabel } from '@/domain/customers/customerHistory';
import { shownGoods } from '@/domain/sales/saleFigures';
import { useCurrency } from '@/hooks/session/useCurrency';
import { mapPaymentType } from '@/utils/documents/paymentTypes';
import { formatDateTime } from '@/utils/values/dates';
import { exceeds } from '@/utils/values/money';
import { getSourceTypeBadge, StatusBadge } from './recordBadges';

interface RecordDetailsSheetProps {
  record: CustomerHistoryRecord;
  documents: readonly Action[];
  /** Set if the user may receive payments. */
  receiving?: { onPress: () => void; disabled: boolean };
  onClose: () => void;
}

/** The details of a customer's sale or manual credit. */
export function RecordDetailsSheet(props: RecordDetailsSheetProps) {
  const { record, documents, receiving, onClose } = props;
  const { formatCurrency: money } = useCurrency();
  const { splitPayments, outstandingAmount, description, comment } = record;
  const { lines, subtotal } = shownGoods(record);
  const isManual = record.sourceType === 'manual';
  const isOwed = exceeds(outstandingAmount, 0);
  const ifAny = (label: string, amount: number, sign = '') =>
    amount > 0 && { label, value: sign + money(amount) };

  return (
    <DetailsSheet
      title={isManual ? 'Adjustment Details' : 'Sale Details'}
      actions={documents}
      onClose={onClose}
    >
      {receiving && isOwed && (
        <Button
          title={`Receive ${money(outstandingAmount)}`}
          icon="cash-outline"
          {...receiving}
          style={styles.bar}
        />
      )}
      <DetailsSection
        title="Transaction Information"
        rows={[
          { label: 'Type', value: getSourceTypeBadge(record.sourceType).label },
          { label: 'ID', value: record.id || 'N/A' },
          { label: 'Date', value: formatDateTime(recordMoment(record)) || 'N/A' },
          { label: 'Status', value: <StatusBadge status={record.status} /> },
          !isManual && { label: 'Payment Type', value: mapPaymentType(record.paymentType) },
          { label: 'Account', value: record.accountNumber },
        ]}
      />
      <DetailsSection
        title="Financial Summary"
        rows={[
          { label: 'Subtotal', value: money(subtotal || record.totalAmount) },
          record.is_tax_enabled && { label: taxLabel(record), value: money(record.salesTaxAmount) },
          ifAny('Discount', record.discount, '- '),
          ifAny('Wholesale Total', record.totalWholesaleAmount),
          { label: 'Total Amount', value: money(record.totalAmount), isStrong: true },
          ifAny('Wallet Used', record.walletAmountUsed, '- '),
          ifAny('Change to Wallet', record.changeToWallet, '+ '),
          { label: 'Paid', value: money(record.paidAmount) },
          isOwed && { label: 'Outstanding', value: money(outstandingAmount), color: 'danger' },
        ]}
      />
      {Boolean(description || comment) && (
        <DetailsSection
          title="Notes"
          isWhole
          rows={[
            { label: 'Description', value: description },
            { label: 'Comment', value: comment },
          ]}
        />
      )}
      {lines.length > 0 && (
        <DetailsSection title={`Items Sold (${lines.length})`} isWhole>
          {lines.map((line, index) => {
            const { name, quantity, costPrice, sellingPrice, wholesalePrice } = line.product;
            return (
              <ItemCard
                key={index}
                title={`${index + 1}. ${name}`}
                facts={[
                  tracingFacts({ ...line.product, facilityName: line.facilityName }),
                  [
                    `Qty: ${quantity}`,
                    `Cost: ${money(costPrice)}`,
                    `SP: ${money(sellingPrice)}`,
                    wholesalePrice > 0 && `WP: ${money(wholesalePrice)}`,
                  ],
                ]}
                total={`Line Total: ${money(line.lineTotal)}`}
              />
            );
          })}
        </DetailsSection>
      )}
      {splitPayments.length > 0 && (
        <DetailsSection
          title="Split Payments"
          isWhole
          rows={splitPayments.map(({ type, accountNumber, amount }) => ({
            label: `${type ? mapPaymentType(type) : 'Payment'}${accountNumber && ` (${accountNumber})`}`,
            value: money(amount),
          }))}
        />
      )}
    </DetailsSheet>
  );
}

const styles = StyleSheet.create({ bar: { width: '100%' } });
