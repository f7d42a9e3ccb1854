import type { Supplier } from '@/domain/suppliers/supplier';
import { lookForAll } from '@/services/core/lookFirst';
import { readSupplier } from './useSuppliers';

/**
 * Updates a form's supplier before a record refers to it: the form may be days old, and debts under a former
 * name couldn't be found. Throws if the supplier was deleted, so that the user chooses another.
 */
export async function lookAtSupplier(chosen: Supplier | null): Promise<Supplier | null> {
  if (!chosen) return null;
  const goneText = () => `${chosen.businessName} is no longer there. Please select another supplier.`;
  const [newest = null] = await lookForAll([chosen], ({ id }) => readSupplier(id), goneText);
  return newest;
}
