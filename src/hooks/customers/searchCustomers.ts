import type { Paging } from '@/services/core/listPage';
import { CustomerService, FIRST_BY_NAME } from '@/services/customers/customer.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Loads a page of matching customers, by first name, without changing any screen's list. */
export const searchCustomers = atOwnPlace((tenantId, branch, search: string, paging: Paging) =>
  CustomerService.getCustomers(tenantId, branch, { ...FIRST_BY_NAME, ...paging, search }),
);
