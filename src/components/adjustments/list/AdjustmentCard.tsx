import { StockRecordCard } from '@/components/shared/stock/StockRecordCard';
import type { BadgeProps } from '@/components/ui/Badge';
import { adjustmentKind, type StockAdjustment, signed, valueImpact } from '@/domain/adjustments/adjustment';
import type { Money } from '@/utils/values/money';
import { counted } from '@/utils/values/texts';

const BADGES = {
  increase: { label: 'Stock Added', icon: 'trending-up', color: 'success' },
  decrease: { label: 'Stock Removed', icon: 'trending-down', color: 'danger' },
  mixed: { label: 'Mixed Adjustment', icon: 'sync', color: 'warning' },
} satisfies Record<string, BadgeProps>;

interface AdjustmentCardProps {
  adjustment: StockAdjustment;
  formatCurrency: Money;
  isOpening?: boolean;
}

export function AdjustmentCard({ adjustment, formatCurrency, isOpening }: AdjustmentCardProps) {
  const { adjustedList, description } = adjustment;
  const impact = valueImpact(adjustment);
  return (
    <StockRecordCard
      record={adjustment}
      badge={BADGES[adjustmentKind(adjustment)]}
      count={counted(adjustedList.length, 'product')}
      note={description}
      totals={[
        {
          label: 'Total Impact',
          value: signed(impact, formatCurrency),
          color: impact < 0 ? 'danger' : 'success',
          isStrong: true,
        },
      ]}
      isOpening={isOpening}
    />
  );
}
