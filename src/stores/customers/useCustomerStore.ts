import type { Customer, CustomerInput } from '@/domain/customers/customer';
import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import {
  type CustomerFilters,
  CustomerService,
  FIRST_BY_NAME,
  type WalletUpdate,
} from '@/services/customers/customer.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import type { ListPagination } from '@/stores/core/listState';
import { createPaging, type List, splitQuery } from '@/stores/core/paging';
import { signedInPlace } from '@/stores/session/signedInPlace';
import { failureText } from '@/utils/failures/failures';
import { withinSession } from '@/utils/sessionScope';

export type CustomerOrder = Pick<CustomerFilters, 'sortBy' | 'sortOrder'>;

interface WalletUpdateStatus {
  loading: boolean;
  error: string | null;
  /** The response to the last successful change. */
  lastUpdate: WalletUpdate | null;
}

/** Business and branch default to the signed-in user's. */
type Tenant = Identifier | undefined;

interface CustomerState {
  customerList: List<Customer, CustomerOrder, Place>;
  customers: Customer[];
  filters: CustomerFilters;
  pagination: ListPagination;
  /** The result of the last search, separate from the list. */
  searchResults: Customer[];
  /** The customer whose details are open. */
  currentCustomer: Customer | null;
  walletUpdateStatus: WalletUpdateStatus;

  // Errors of loads are only in the state, as are missing arguments; those of changes are also thrown.
  /** Also returns the error, if any. */
  fetchCustomerById(tenantId: Tenant, customerId: string, branch?: Branch): Promise<unknown>;
  /** Returns the new customer's id. */
  createCustomer(input: CustomerInput, tenantId?: Tenant, branch?: Branch): Promise<string | undefined>;
  updateCustomer(
    customerId: string,
    input: CustomerInput,
    tenantId?: Tenant,
    branch?: Branch,
  ): Promise<boolean>;
  deleteCustomer(tenantId: Tenant, customerId: string, branch?: Branch): Promise<boolean>;
  /** Shows a confirmed change, here and in the list, without reloading. */
  showCustomer(customer: Customer): void;
  clearCurrentCustomer(): void;

  // No screen uses these yet.
  fetchCustomers(tenantId?: Tenant, branch?: Branch, filters?: CustomerFilters): Promise<void>;
  searchCustomers(search: string, tenantId?: Tenant, branch?: Branch): Promise<void>;
  updateWalletBalance(
    tenantId: Tenant,
    customerId: string,
    amount: number,
    operation: string,
    branch?: Branch,
  ): Promise<WalletUpdate | undefined>;
  /** Returns undefined if the balance can't be loaded. */
  getWalletBalance(tenantId: Tenant, customerId: string, branch?: Branch): Promise<number | undefined>;
  setFilters(filters: CustomerFilters): void;
  resetWalletUpdateStatus(): void;
}

const NO_TENANT = 'No tenant ID available';
const WALLET_AT_REST: WalletUpdateStatus = { loading: false, error: null, lastUpdate: null };

function resolvePlace(given: Tenant, branch?: Branch): Place | null {
  const own = signedInPlace();
  const tenantId = given || own?.tenantId;
  return tenantId ? { tenantId, subLocationId: branch || own?.subLocationId || null } : null;
}

const queryOf = ({ search, ...filters }: CustomerFilters) => ({ ...splitQuery(filters), search });

export const useCustomerStore = createFeatureStore<CustomerState>((set, get, run) => {
  const list = createPaging<Customer, CustomerOrder, Place>({
    load: ({ source, filters, ...query }) =>
      CustomerService.getCustomers(source.tenantId, source.subLocationId, { ...filters, ...query }),
    filters: { sortBy: 'fName', sortOrder: 'asc' },
    pageSize: 10,
  });

  /** The place of a request; null if an argument is missing, which sets the error. */
  function placeFor(tenantId: Tenant, branch: Branch | undefined, customerId?: string): Place | null {
    const place = customerId === '' ? null : resolvePlace(tenantId, branch);
    if (!place) set({ error: customerId === '' ? 'No customer ID provided' : NO_TENANT });
    return place;
  }

  function changeCurrent(customerId: string, change: (customer: Customer) => Customer | null) {
    const { currentCustomer } = get();
    if (currentCustomer?.id === customerId) set({ currentCustomer: change(currentCustomer) });
  }

  function showWallet(customerId: string, wallet_balance: number) {
    list.changeRow(customerId, () => ({ wallet_balance }));
    changeCurrent(customerId, (customer) => ({ ...customer, wallet_balance }));
  }

  /** A customer requested before a save must not replace the saved one. */
  let saves = 0;

  const reportWallet = (status: Partial<WalletUpdateStatus>) =>
    set({ walletUpdateStatus: { ...get().walletUpdateStatus, loading: false, error: null, ...status } });

  return {
    ...run.own(list, (customerList) => ({
      customerList,
      customers: customerList.rows,
      filters: { ...customerList.query, search: customerList.search || undefined },
      pagination: customerList.pagination,
    })),
    searchResults: [],
    currentCustomer: null,
    walletUpdateStatus: WALLET_AT_REST,

    async fetchCustomers(tenantId, branch, filters = {}) {
      const place = placeFor(tenantId, branch);
      if (place) await list.open(place, queryOf(filters));
    },

    async searchCustomers(search, tenantId, branch) {
      const place = placeFor(tenantId, branch);
      if (!place) return;
      await run.load({
        slot: 'search',
        request: () =>
          CustomerService.getCustomers(place.tenantId, place.subLocationId, { ...FIRST_BY_NAME, search }),
        receive: ({ data }) => set({ searchResults: data }),
      });
    },

    async fetchCustomerById(tenantId, customerId, branch) {
      const place = placeFor(tenantId, branch, customerId);
      if (!place) return undefined;
      const savesBefore = saves;
      const asking = run.fetch({
        slot: 'customer',
        request: () => CustomerService.getCustomerById(place.tenantId, customerId, place.subLocationId),
        receive(currentCustomer) {
          if (saves !== savesBefore) return;
          if (currentCustomer) get().showCustomer(currentCustomer);
          else set({ currentCustomer });
        },
      });
      return asking.then(
        () => undefined,
        (failure: unknown) => failure,
      );
    },

    async createCustomer(input, tenantId, branch) {
      const place = placeFor(tenantId, branch);
      if (!place) return undefined;
      const { customerId } = await run.change({
        request: () => CustomerService.createCustomer(input, place.tenantId, place.subLocationId),
      });
      list.refresh();
      return customerId;
    },

    async updateCustomer(customerId, input, tenantId, branch) {
      const place = placeFor(tenantId, branch, customerId);
      if (!place) return false;
      await run.change({
        request: () => CustomerService.updateCustomer(customerId, input, place.tenantId, place.subLocationId),
        receive(changed) {
          saves += 1;
          list.changeRow(customerId, () => changed ?? input);
          changeCurrent(customerId, (customer) => changed ?? { ...customer, ...input });
        },
      });
      list.refresh();
      return true;
    },

    async deleteCustomer(tenantId, customerId, branch) {
      const place = placeFor(tenantId, branch, customerId);
      if (!place) return false;
      await run.change({
        request: () => CustomerService.deleteCustomer(place.tenantId, customerId, place.subLocationId),
        receive() {
          list.changeRows((rows) => rows.filter(({ id }) => id !== customerId));
          changeCurrent(customerId, () => null);
        },
      });
      list.refresh();
      return true;
    },

    async updateWalletBalance(tenantId, customerId, amount, operation, branch) {
      const place = resolvePlace(tenantId, branch);
      const isComplete = customerId && operation && Number.isFinite(amount);
      if (!isComplete || !place) {
        reportWallet({ error: isComplete ? NO_TENANT : 'Missing required parameters' });
        return undefined;
      }
      reportWallet({ loading: true });
      try {
        const { tenantId: business, subLocationId } = place;
        const update = await CustomerService.updateWalletBalance(
          business,
          customerId,
          amount,
          operation,
          subLocationId,
        );
        if (update.newBalance !== undefined) showWallet(customerId, update.newBalance);
        reportWallet({ lastUpdate: update });
        return update;
      } catch (failure) {
        reportWallet({ error: failureText(failure) });
        throw failure;
      }
    },

    async getWalletBalance(tenantId, customerId, branch) {
      const place = resolvePlace(tenantId, branch);
      if (!customerId || !place) return undefined;
      try {
        const asking = CustomerService.getWalletBalance(place.tenantId, customerId, place.subLocationId);
        const { wallet_balance, customer } = await withinSession(asking);
        changeCurrent(customerId, (former) => customer ?? former);
        showWallet(customerId, wallet_balance);
        return wallet_balance;
      } catch (failure) {
        console.warn('⚠️ [customers] The wallet balance could not be read', failure);
        return undefined;
      }
    },

    showCustomer(currentCustomer) {
      set({ currentCustomer });
      // The list behind the details shows the same figures, even after a payment.
      list.changeRow(currentCustomer.id, () => currentCustomer);
    },
    setFilters: (filters) => list.remember(queryOf(filters)),
    clearCurrentCustomer: () => set({ currentCustomer: null }),
    resetWalletUpdateStatus: () => set({ walletUpdateStatus: WALLET_AT_REST }),
  };
});
