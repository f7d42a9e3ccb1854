/*
 * Builds two stores from one shared factory, one for damages and one for promos, both backed by
 * the same service and both using the same filters. Each configuration names the state keys for
 * the rows and the selected record, then gives the factory's generic actions the names that
 * callers use. The service methods that change something are wrapped by `changeOf`.
 */
import { NEWEST_FIRST } from '@/domain/shared/recordFilters';
import { DamagePromoService } from '@/services/damages/damagePromo.service';
import { createStockRecordStore } from '@/stores/shared/stockRecordStore';

export const useDamageStore = createStockRecordStore({
  getPage: DamagePromoService.getDamages,
  getById: DamagePromoService.getDamageById,
  filters: NEWEST_FIRST,
  rows: (damages) => ({ damages }),
  selected: (selectedDamage) => ({ selectedDamage }),
  actions: ({ fetch, getById, select, changeOf }) => ({
    fetchDamages: fetch,
    getDamageById: getById,
    setSelectedDamage: select,
    createDamage: changeOf(DamagePromoService.createDamage),
    updateDamageStatus: changeOf(DamagePromoService.updateDamageStatus),
  }),
});

export const usePromoStore = createStockRecordStore({
  getPage: DamagePromoService.getPromos,
  getById: DamagePromoService.getPromoById,
  filters: NEWEST_FIRST,
  rows: (promos) => ({ promos }),
  selected: (selectedPromo) => ({ selectedPromo }),
  actions: ({ fetch, getById, select, changeOf }) => ({
    fetchPromos: fetch,
    getPromoById: getById,
    setSelectedPromo: select,
    createPromo: changeOf(DamagePromoService.createPromo),
  }),
});
