import type { Paging } from '@/services/core/listPage';
import { CustomerService, FIRST_BY_NAME } from '@/services/customers/customer.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds a page of the customers, by first name, that match a text. No screen's list hears of it. */
export const searchCustomers = atOwnPlace((tenantId, branch, search: string, paging: Paging) =>
  CustomerService.getCustomers(tenantId, branch, { ...FIRST_BY_NAME, ...paging, search }),
);
