import { type Customer, type CustomerInput, readCustomer } from '@/domain/customers/customer';
import type { Identifier } from '@/domain/identifier';
import type { Pagination } from '@/domain/shared/recordFilters';
import { getAuthHeaders } from '@/services/core/authHeaders';
import { change, nullIfMissing, read } from '@/services/core/client';
import { type ListPage, readPage } from '@/services/core/listPage';
import { findOne, readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';
import { CUSTOMER_API_CONFIG } from './customer.endpoints';

const { CUSTOMERS } = CUSTOMER_API_CONFIG.ENDPOINTS;

export interface CustomerFilters extends Pagination {
  search?: string;
}

/** The response to a change of the wallet. */
export interface WalletUpdate {
  newBalance?: number;
}

/** The query of a search: the first twenty matches, by first name. */
export const FIRST_BY_NAME = { page: 1, limit: 20, sortBy: 'fName', sortOrder: 'asc' } as const;

const CUSTOMER = { as: ['customer'], readRow: readCustomer };

export const CustomerService = {
  getHeaders: getAuthHeaders,

  async createCustomer(customer: CustomerInput, tenantId: Identifier, subLocationId?: Branch) {
    const path = atPlace(CUSTOMERS.CREATE, CUSTOMERS.CREATE_SUB)(tenantId, subLocationId);
    const body = { ...customer, tenantId, subLocationId: subLocationId || undefined };
    const answer = readRecord(await change('POST', path, { body, fallback: 'Failed to create customer' }));
    return { customerId: readText(answer.customerId), wallet_balance: safeNumber(answer.wallet_balance) };
  },

  async getCustomers(
    tenantId: Identifier,
    subLocationId?: Branch,
    { search, sortBy, sortOrder, page, limit }: CustomerFilters = {},
  ): Promise<ListPage<Customer>> {
    const path = atPlace(CUSTOMERS.GET_ALL, CUSTOMERS.GET_ALL_SUB)(tenantId, subLocationId);
    const query = { search, sortBy, sortOrder, page: page || undefined, limit: limit || undefined };
    return readPage(path, { query, as: 'customers', fallback: 'Failed to fetch customers' }, readCustomer);
  },

  getCustomerById(tenantId: Identifier, customerId: Identifier, subLocationId?: Branch) {
    const path = atPlace(CUSTOMERS.GET_BY_ID, CUSTOMERS.GET_BY_ID_SUB)(tenantId, subLocationId, customerId);
    return readOne(path, { ...CUSTOMER, id: customerId, fallback: 'Failed to fetch customer' });
  },

  async updateCustomer(
    customerId: Identifier,
    body: CustomerInput,
    tenantId: Identifier,
    subLocationId?: Branch,
  ) {
    const path = atPlace(CUSTOMERS.UPDATE, CUSTOMERS.UPDATE_SUB)(tenantId, subLocationId, customerId);
    const answer = await change('PUT', path, { body, fallback: 'Failed to update customer' });
    return findOne(answer, { ...CUSTOMER, id: customerId });
  },

  /** Never returns false: a rejection throws. */
  async deleteCustomer(tenantId: Identifier, customerId: Identifier, subLocationId?: Branch) {
    const path = atPlace(CUSTOMERS.DELETE, CUSTOMERS.DELETE_SUB)(tenantId, subLocationId, customerId);
    await change('DELETE', path, { fallback: 'Failed to delete customer' });
    return true;
  },

  /** Null if nobody has this number. */
  async findCustomerByPhone(tenantId: Identifier, phone: string, subLocationId?: Branch) {
    const path = atPlace(CUSTOMERS.FIND_BY_PHONE, CUSTOMERS.FIND_BY_PHONE_SUB)(
      tenantId,
      subLocationId,
      phone,
    );
    return readOne(path, { ...CUSTOMER, fallback: 'Failed to find customer' }).catch(nullIfMissing);
  },

  async updateWalletBalance(
    tenantId: Identifier,
    customerId: Identifier,
    amount: number,
    operation: string,
    subLocationId?: Branch,
  ): Promise<WalletUpdate> {
    const path = atPlace(CUSTOMERS.UPDATE_WALLET, CUSTOMERS.UPDATE_WALLET_SUB)(
      tenantId,
      subLocationId,
      customerId,
    );
    const body = { amount, operation };
    const answer = readRecord(await change('PATCH', path, { body, fallback: 'Failed to update wallet' }));
    return { ...answer, newBalance: readOptionalNumber(answer.newBalance) };
  },

  async getWalletBalance(tenantId: Identifier, customerId: Identifier, subLocationId?: Branch) {
    const path = atPlace(CUSTOMERS.GET_WALLET, CUSTOMERS.GET_WALLET_SUB)(tenantId, subLocationId, customerId);
    const answer = readRecord(await read(path, { fallback: 'Failed to fetch wallet balance' }));
    return { wallet_balance: safeNumber(answer.wallet_balance), customer: findOne(answer, CUSTOMER) };
  },
};
