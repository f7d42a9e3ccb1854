import { StockRecordCard } from '@/components/shared/stock/StockRecordCard';
import type { BadgeProps } from '@/components/ui/Badge';
import { adjustmentKind, type StockAdjustment } from '@/domain/adjustments/adjustment';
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
  const { adjustedList, totalAmount, description } = adjustment;
  const kind = adjustmentKind(adjustment);
  // The total is stored without a sign.
  const isLoss = kind === 'decrease' || totalAmount < 0;
  return (
    <StockRecordCard
      record={adjustment}
      badge={BADGES[kind]}
      count={counted(adjustedList.length, 'product')}
      note={description}
      totals={[
        {
          label: 'Total Impact',
          value: (isLoss ? '-' : '+') + formatCurrency(Math.abs(totalAmount)),
          color: isLoss ? 'danger' : 'success',
          isStrong: true,
        },
      ]}
      isOpening={isOpening}
    />
  );
}
