import { briefMoney } from '@/domain/adjustments/adjustmentMoney';
import { useAdjustments } from '@/hooks/adjustments/useAdjustments';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSheetRoute } from '@/hooks/ui/useSheetRoute';
import { AdjustmentModal } from './AdjustmentModal';

/** The adjustment form as a screen, for the quick-create button. */
export function StockAdjustmentModalScreen() {
  const { createAdjustment } = useAdjustments();
  const { currency } = useCurrency();
  const { isOpen, close } = useSheetRoute();

  return (
    isOpen && (
      <AdjustmentModal
        title="Create Stock Adjustment"
        onClose={close}
        onSubmit={createAdjustment}
        formatCurrency={briefMoney(currency)}
      />
    )
  );
}
