import type { DamageRecord } from '@/domain/damages/writeOff';
import { toDamage, toPromo, type WriteOffValues } from '@/domain/damages/writeOffForm';
import { useStockRecordList } from '@/hooks/data/lists/useStockRecordList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { newestSupplier } from '@/hooks/suppliers/newestSupplier';
import { lookFirst } from '@/services/core/lookFirst';
import { DamagePromoService } from '@/services/damages/damagePromo.service';
import { useDamageStore, usePromoStore } from '@/stores/damages/writeOffStores';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const damages = useDamageStore.getState();
const promos = usePromoStore.getState();

const damageOperations = {
  refetch: atOwnPlace(damages.fetchDamages),
  getDamageById: atOwnPlace((tenantId, branch, id: string) => damages.getDamageById(tenantId, id, branch)),
};

const promoOperations = {
  refetch: atOwnPlace(promos.fetchPromos),
  getPromoById: atOwnPlace((tenantId, branch, id: string) => promos.getPromoById(tenantId, id, branch)),
};

/** The damages at the signed-in user's place, and their operations. Doesn't load anything itself. */
export function useDamages() {
  const user = useSignedIn();
  const { tenantId, subLocationId, userId } = user;
  return {
    ...useDamageStore(),
    ...damageOperations,
    async createDamage(values: WriteOffValues) {
      const supplier = await newestSupplier(values.supplier);
      const damage = toDamage({ ...values, supplier }, user, new Date());
      await damages.createDamage({ tenantId, subLocationId, damage });
    },
    /** Throws if another user has already done so, since the goods would be added twice. */
    async markResupplied(shown: DamageRecord) {
      const damageItem = await lookFirst({
        shown,
        read: () => DamagePromoService.getDamageById(tenantId, shown.id, subLocationId),
        figures: ({ status }) => [status],
      });
      await damages.updateDamageStatus({
        tenantId,
        subLocationId,
        damageItemId: shown.id,
        status: 'resupplied',
        damageItem,
        userId,
        notificationReason: 'Damage item resupplied by supplier',
      });
    },
  };
}

/** The same for promotions, which never change. */
export function usePromos() {
  const user = useSignedIn();
  const { tenantId, subLocationId } = user;
  return {
    ...usePromoStore(),
    ...promoOperations,
    async createPromo(values: WriteOffValues) {
      await promos.createPromo({ tenantId, subLocationId, promo: toPromo(values, user, new Date()) });
    },
  };
}

/** Each is only for the screen that shows the list. */
export function useDamageList() {
  return useStockRecordList(useDamageStore((state) => state.list));
}

export function usePromoList() {
  return useStockRecordList(usePromoStore((state) => state.list));
}
