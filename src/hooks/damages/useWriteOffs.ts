import type { DamageRecord } from '@/domain/damages/writeOff';
import { toDamage, toPromo, type WriteOffValues } from '@/domain/damages/writeOffForm';
import type { StockRecordFilters } from '@/domain/products/stockRecordFilters';
import { useStockRecordList } from '@/hooks/data/lists/useStockRecordList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useDamageStore, usePromoStore } from '@/stores/damages/writeOffStores';

/** The damages of the signed-in user's main location or branch, and what can be done with them. Loads nothing. */
export function useDamages() {
  const user = useSignedIn();
  const { tenantId, subLocationId, userId } = user;
  const store = useDamageStore();
  return {
    ...store,
    refetch: (filters?: StockRecordFilters) => store.fetchDamages(tenantId, subLocationId, filters),
    createDamage: (values: WriteOffValues) =>
      store.createDamage({ tenantId, subLocationId, damage: toDamage(values, user, new Date()) }),
    getDamageById: (id: string) => store.getDamageById(tenantId, id, subLocationId),
    markResupplied: (damageItem: DamageRecord) =>
      store.updateDamageStatus({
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
  const store = usePromoStore();
  return {
    ...store,
    refetch: (filters?: StockRecordFilters) => store.fetchPromos(tenantId, subLocationId, filters),
    createPromo: (values: WriteOffValues) =>
      store.createPromo({ tenantId, subLocationId, promo: toPromo(values, user, new Date()) }),
    getPromoById: (id: string) => store.getPromoById(tenantId, id, subLocationId),
  };
}

/** Each for the one screen that shows the list. */
export function useDamageList() {
  return useStockRecordList(useDamageStore((state) => state.list));
}

export function usePromoList() {
  return useStockRecordList(usePromoStore((state) => state.list));
}
