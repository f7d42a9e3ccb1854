import { CustomerService, FIRST_BY_NAME } from '@/services/customers/customer.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds the first twenty customers, by first name, that match a text. No screen's list hears of it. */
export const searchCustomers = atOwnPlace(
  async (tenantId, branch, search: string) =>
    (await CustomerService.getCustomers(tenantId, branch, { ...FIRST_BY_NAME, search })).data,
);
