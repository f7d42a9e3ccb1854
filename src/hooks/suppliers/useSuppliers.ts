import { useSupplierStore } from '@/stores/suppliers/useSupplierStore';

/** The suppliers of the signed-in user's main location or branch. It loads nothing by itself. */
export function useSuppliers() {
  return useSupplierStore();
}
