import type { Sale } from '@/domain/sales/sale';
import { asCancelled, asPaid } from '@/domain/sales/saleFigures';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Result } from '@/stores/core/results';
import { showToast } from '@/stores/ui/overlays';
import { lookAtSale } from './useNewestSale';
import { useSales } from './useSales';

/**
 * Confirms and cancels pending sales. The service books the money. Errors are thrown to the dialog, which
 * shows them and asks before it sends the request again.
 */
export function usePendingSales(onChanged: (sale: Sale) => void) {
  const { tenantId, subLocationId, userId } = useSignedIn();
  const place = { tenantId, subLocationId };
  const { updateSaleStatus, cancelSale } = useSales();

  function conclude({ success, failure }: Result, changed: Sale, message: string) {
    if (!success) throw failure;
    showToast(message);
    onChanged(changed);
    return true;
  }

  return {
    async onUpdateStatus(sale: Sale, message = 'Payment confirmed successfully') {
      const newest = await lookAtSale(sale, place);
      return conclude(await updateSaleStatus(sale.id, newest, 'paid', userId), asPaid(newest), message);
    },
    async onCancelSale(sale: Sale, reason: string) {
      const newest = await lookAtSale(sale, place);
      return conclude(
        await cancelSale(sale.id, userId, reason),
        asCancelled(newest, reason),
        'Sale cancelled successfully',
      );
    },
  };
}
