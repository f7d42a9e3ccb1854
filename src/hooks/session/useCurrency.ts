import { useCallback } from 'react';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { formatMoney } from '@/utils/values/money';

/** Formats amounts in the business's currency; in dollars, like the files, if it has none. */
export function useCurrency() {
  const currency = useAuthStore((state) => state.tenant?.currency);
  const formatCurrency = useCallback(
    (amount: unknown = 0) => formatMoney(amount, currency || 'USD'),
    [currency],
  );
  return { currency, formatCurrency };
}
