import type { Settlement, Supply } from '@/domain/supplies/supply';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { usePurchaseOrder } from '@/hooks/supplies/usePurchaseOrder';

/** Cancels a supply at the user's place, and returns the service's message. */
export function useCancelSupply() {
  const { tenantId, subLocationId, userId } = useSignedIn();
  const { cancelSupply } = usePurchaseOrder();
  return ({ id }: Pick<Supply, 'id'>, cancelReason: string, settlement: Settlement) =>
    cancelSupply(tenantId, id, { userId, cancelReason, ...settlement }, subLocationId);
}
