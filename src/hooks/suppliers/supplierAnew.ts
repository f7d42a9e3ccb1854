import type { Supplier } from '@/domain/suppliers/supplier';
import { nullIfMissing } from '@/services/core/client';
import { forChange } from '@/services/core/oneRecord';
import { overtaken } from '@/utils/failures/failures';
import { readSupplier } from './useSuppliers';

/**
 * Updates a form's supplier before a record refers to it: the form may be days old, and debts under a former
 * name couldn't be found. Throws if the supplier was deleted, so that the user chooses another.
 */
export async function supplierAnew(chosen: Supplier | null): Promise<Supplier | null> {
  if (!chosen) return null;
  const [newest] = await forChange(Promise.all([readSupplier(chosen.id).catch(nullIfMissing)]));
  if (newest) return newest;
  throw overtaken(`${chosen.businessName} is no longer there. Please select another supplier.`);
}
