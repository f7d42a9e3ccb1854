import type { Settlement, Supply } from '@/domain/supplies/supply';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { usePurchaseOrder } from '@/hooks/supplies/usePurchaseOrder';

/** Cancels a supply of the user's place in the user's name, and answers what the service says of it. */
export function useCancelSupply() {
  const { tenantId, subLocationId, userId } = useSignedIn();
  const { cancelSupply } = usePurchaseOrder();
  return ({ id }: Pick<Supply, 'id'>, cancelReason: string, settlement: Settlement) =>
    cancelSupply(tenantId, id, { userId, cancelReason, ...settlement }, subLocationId);
}
