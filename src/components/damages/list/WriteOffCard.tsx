import { StockRecordCard } from '@/components/shared/stock/StockRecordCard';
import { KeyFigure } from '@/components/ui/list/CardLine';
import { writeOffBadge } from '@/documents/damages/writeOffBadge';
import { isPromo, productsOf, totalQuantity, type WriteOff } from '@/domain/damages/writeOff';
import type { Facility } from '@/domain/facilities/facility';
import { useCurrency } from '@/hooks/session/useCurrency';
import { shortReference } from '@/utils/documents/documentTexts';
import { counted } from '@/utils/values/texts';

interface WriteOffCardProps {
  record: WriteOff;
  /** For their names. */
  facilities: readonly Facility[];
  isOpening: boolean;
}

/** A damage or a promotion as a card. */
export function WriteOffCard({ record, facilities, isOpening }: WriteOffCardProps) {
  const count = productsOf(record).length;
  const facility = facilities.find(({ id }) => id === record.facilityId);
  return (
    <StockRecordCard
      record={record}
      badge={writeOffBadge(record)}
      title={record.suppliedBy || (isPromo(record) ? 'N/A' : '')}
      count={counted(count, 'item')}
      facility={facility?.name ?? shortReference(record.facilityId)}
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
