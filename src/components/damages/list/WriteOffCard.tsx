import { StockRecordCard } from '@/components/shared/stock/StockRecordCard';
import { KeyFigure } from '@/components/ui/list/CardLine';
import { writeOffBadge } from '@/documents/damages/writeOffBadge';
import { isPromo, productsOf, totalQuantity, type WriteOff } from '@/domain/damages/writeOff';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useFacilityNames } from '@/hooks/supplies/useFacilityNames';
import { counted } from '@/utils/values/texts';

/** A damage or a promotion as a card. */
export function WriteOffCard({ record, isOpening }: { record: WriteOff; isOpening: boolean }) {
  const count = productsOf(record).length;
  const { getFacilityName } = useFacilityNames();
  return (
    <StockRecordCard
      record={record}
      badge={writeOffBadge(record)}
      title={record.suppliedBy || (isPromo(record) ? 'N/A' : '')}
      count={counted(count, 'item')}
      facility={record.facilityId ? getFacilityName(record.facilityId) : 'N/A'}
      isOpening={isOpening}
    />
  );
}

export function WriteOffTotals({ record }: { record: WriteOff }) {
  const { formatCurrency } = useCurrency();
  const isGift = isPromo(record);
  return (
    <KeyFigure
      label="Total Amount"
      color={isGift ? 'primary' : 'danger'}
      note={isGift && `Total Qty ${totalQuantity(record)}`}
    >
      {formatCurrency(record.totalAmount)}
    </KeyFigure>
  );
}
