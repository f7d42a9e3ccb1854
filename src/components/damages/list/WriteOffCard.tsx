import { StockRecordCard } from '@/components/shared/stock/StockRecordCard';
import { writeOffBadge } from '@/documents/damages/writeOffBadge';
import { isPromo, productsOf, totalQuantity, type WriteOff } from '@/domain/damages/writeOff';
import { useCurrency } from '@/hooks/session/useCurrency';
import { shortReference } from '@/utils/documents/documentTexts';
import { counted } from '@/utils/values/texts';

/** A damage or a promotion in its list. */
export function WriteOffCard({ record, isOpening }: { record: WriteOff; isOpening: boolean }) {
  const { formatCurrency } = useCurrency();
  const count = productsOf(record).length;
  const isGift = isPromo(record);
  return (
    <StockRecordCard
      record={record}
      badge={writeOffBadge(record)}
      title={record.suppliedBy || (isGift ? 'N/A' : '')}
      count={counted(count, 'item')}
      facility={shortReference(record.facilityId)}
      totals={[
        isGift && { label: 'Total Qty', value: totalQuantity(record) },
        {
          label: 'Total Amount',
          value: formatCurrency(record.totalAmount),
          color: isGift ? 'primary' : 'danger',
          isStrong: true,
        },
      ]}
      isOpening={isOpening}
    />
  );
}
