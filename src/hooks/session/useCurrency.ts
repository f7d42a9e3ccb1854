import { useCallback } from 'react';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { formatMoney } from '@/utils/values/money';

/** Writes amounts in the currency of the signed-in business; in dollars, as the files do, where its record has none. */
export function useCurrency() {
  const currency = useAuthStore((state) => state.tenant?.currency);
  const formatCurrency = useCallback(
    (amount: unknown = 0) => formatMoney(amount, currency || 'USD'),
    [currency],
  );
  return { currency, formatCurrency };
}
