import { referenceOf } from '@/components/shared/stock/StockRecordCard';
import type { PromoRecord } from '@/domain/damages/writeOff';
import type { ViewAllProps } from '@/hooks/ui/useViewAll';
import { WriteOffDetails } from './WriteOffDetails';

interface PromoDetailsModalProps extends ViewAllProps {
  /** Nothing is rendered without one. */
  promo: PromoRecord | null;
  visible?: boolean;
}

export function PromoDetailsModal({ promo, visible = true, ...opener }: PromoDetailsModalProps) {
  if (!promo || !visible) return null;
  return (
    <WriteOffDetails
      {...opener}
      record={promo}
      reference={referenceOf(promo)}
      rows={[
        { label: 'Supplier:', value: promo.suppliedBy || 'N/A' },
        { label: 'Description:', value: promo.description || 'N/A' },
      ]}
    />
  );
}
