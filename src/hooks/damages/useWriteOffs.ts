import type { DamageRecord } from '@/domain/damages/writeOff';
import { toDamage, toPromo, type WriteOffValues } from '@/domain/damages/writeOffForm';
import { useStockRecordList } from '@/hooks/data/useStockRecordList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useDamageStore, usePromoStore } from '@/stores/damages/writeOffStores';

const damages = useDamageStore.getState;
const promos = usePromoStore.getState;

/** What can be done with the damages of the signed-in user's main location or branch. Loads nothing. */
export function useDamages() {
  const user = useSignedIn();
  const { tenantId, subLocationId, userId } = user;
  return {
    createDamage: (values: WriteOffValues) =>
      damages().createDamage({ tenantId, subLocationId, damage: toDamage(values, user, new Date()) }),
    getDamageById: (id: string) => damages().getDamageById(tenantId, id, subLocationId),
    markResupplied: (damageItem: DamageRecord) =>
      damages().updateDamageStatus({
        tenantId,
        subLocationId,
        damageItemId: damageItem.id,
        status: 'resupplied',
        damageItem,
        userId,
        notificationReason: 'Damage item resupplied by supplier',
      }),
  };
}

/** The same for promotions, which never change. */
export function usePromos() {
  const user = useSignedIn();
  const { tenantId, subLocationId } = user;
  return {
    createPromo: (values: WriteOffValues) =>
      promos().createPromo({ tenantId, subLocationId, promo: toPromo(values, user, new Date()) }),
    getPromoById: (id: string) => promos().getPromoById(tenantId, id, subLocationId),
  };
}

/** Each for the one screen that shows the list. */
export function useDamageList() {
  return useStockRecordList(useDamageStore((state) => state.list));
}

export function usePromoList() {
  return useStockRecordList(usePromoStore((state) => state.list));
}
