import { NEWEST_FIRST } from '@/domain/shared/recordFilters';
import { DamagePromoService } from '@/services/damages/damagePromo.service';
import { createStockRecordStore } from '@/stores/shared/stockRecordStore';

export const useDamageStore = createStockRecordStore({
  noun: 'damage',
  getPage: DamagePromoService.getDamages,
  getById: DamagePromoService.getDamageById,
  filters: NEWEST_FIRST,
  rows: (damages) => ({ damages }),
  selected: (selectedDamage) => ({ selectedDamage }),
  actions: ({ fetch, getById, select, changeOf }) => ({
    fetchDamages: fetch,
    getDamageById: getById,
    setSelectedDamage: select,
    createDamage: changeOf(DamagePromoService.createDamage, 'Failed to create damage'),
    updateDamageStatus: changeOf(DamagePromoService.updateDamageStatus, 'Failed to update damage status'),
  }),
});

export const usePromoStore = createStockRecordStore({
  noun: 'promo',
  getPage: DamagePromoService.getPromos,
  getById: DamagePromoService.getPromoById,
  filters: NEWEST_FIRST,
  rows: (promos) => ({ promos }),
  selected: (selectedPromo) => ({ selectedPromo }),
  actions: ({ fetch, getById, select, changeOf }) => ({
    fetchPromos: fetch,
    getPromoById: getById,
    setSelectedPromo: select,
    createPromo: changeOf(DamagePromoService.createPromo, 'Failed to create promo'),
  }),
});
