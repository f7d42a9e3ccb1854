import type { Supplier } from '@/domain/suppliers/supplier';
import { newestOf } from '@/services/core/lookFirst';
import { loadSupplier } from './useSuppliers';

/**
 * The newest version of a form's supplier, for records that refer to it: the form may be days old, and debts
 * under a former name couldn't be found.
 */
export async function newestSupplier(chosen: Supplier | null): Promise<Supplier | null> {
  if (!chosen) return null;
  const [newest = chosen] = await newestOf([chosen], ({ id }) => loadSupplier(id));
  return newest;
}
