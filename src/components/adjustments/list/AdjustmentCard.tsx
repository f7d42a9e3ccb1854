import { StockRecordCard } from '@/components/shared/stock/StockRecordCard';
import type { BadgeProps } from '@/components/ui/Badge';
import { KeyFigure } from '@/components/ui/list/CardLine';
import {
  adjustmentImpact,
  adjustmentKind,
  type StockAdjustment,
  signed,
} from '@/domain/adjustments/adjustment';
import type { Money } from '@/utils/values/money';
import { counted } from '@/utils/values/texts';

const BADGES = {
  increase: { label: 'Stock Added', icon: 'trending-up', color: 'success' },
  decrease: { label: 'Stock Removed', icon: 'trending-down', color: 'danger' },
  mixed: { label: 'Mixed Adjustment', icon: 'sync', color: 'warning' },
} satisfies Record<string, BadgeProps>;

interface AdjustmentCardProps {
  adjustment: StockAdjustment;
  isOpening: boolean;
}

export function AdjustmentCard({ adjustment, isOpening }: AdjustmentCardProps) {
  const { adjustedList, description } = adjustment;
  return (
    <StockRecordCard
      record={adjustment}
      badge={BADGES[adjustmentKind(adjustment)]}
      count={counted(adjustedList.length, 'product')}
      note={description}
      isOpening={isOpening}
    />
  );
}

interface AdjustmentTotalProps {
  adjustment: StockAdjustment;
  formatCurrency: Money;
}

export function AdjustmentTotal({ adjustment, formatCurrency }: AdjustmentTotalProps) {
  const impact = adjustmentImpact(adjustment);
  return (
    <KeyFigure label="Total Impact" color={impact < 0 ? 'danger' : 'success'}>
      {signed(impact, formatCurrency)}
    </KeyFigure>
  );
}
