import type { Supplier } from '@/domain/suppliers/supplier';
import { nullIfMissing } from '@/services/core/client';
import { forChange } from '@/services/core/oneRecord';
import { overtaken } from '@/utils/failures/failures';
import { readSupplier } from './useSuppliers';

/**
 * A form's supplier as it is now, where a record is about to name it: a form may have waited for days, and under a former
 * name nobody would look for its debts. Fails once the supplier has been deleted, so that another is chosen.
 */
export async function supplierAnew(chosen: Supplier | null): Promise<Supplier | null> {
  if (!chosen) return null;
  const [newest] = await forChange(Promise.all([readSupplier(chosen.id).catch(nullIfMissing)]));
  if (newest) return newest;
  throw overtaken(`${chosen.businessName} is no longer there. Please select another supplier.`);
}
