import { openManualCredit } from '@/domain/creditors/manualAdjustment';
import type { ManualAdjustmentRequest } from '@/services/creditors/creditor.requests';
import { type Debtor, readBalanceAnew, readDebtorAnew } from '@/services/creditors/newestDebt';
import { useCreditorStore } from '@/stores/creditors/useCreditorStore';
import { atOwnPlace, NOBODY_SIGNED_IN, ownPlace } from '@/stores/session/signedInPlace';
import { sumMoney } from '@/utils/values/money';

type Period = [startDate?: string, endDate?: string];

const store = useCreditorStore.getState();

/** All debts of a customer, whatever period a list shows. */
export const readDebtor = atOwnPlace((tenantId, subLocationId, debtor: Debtor) =>
  readDebtorAnew(debtor, { tenantId, subLocationId }),
);

/** The part of them that one payment can settle. */
export const readBalance = atOwnPlace((tenantId, subLocationId, debtor: Debtor) =>
  readBalanceAnew(debtor, { tenantId, subLocationId }),
);

const operations = {
  fetchCreditors: atOwnPlace(store.fetchCreditors),
  fetchManualAdjustments: atOwnPlace((tenantId, branch, customerId: string, ...period: Period) =>
    store.fetchManualAdjustments(tenantId, customerId, branch, ...period),
  ),
  createManualAdjustment: async (adjustment: Omit<ManualAdjustmentRequest, 'tenantId'>) =>
    store.createManualAdjustment({ ...ownPlace(NOBODY_SIGNED_IN), ...adjustment }),
  fetchOutstandingSummary: atOwnPlace(store.fetchOutstandingSummary),
  fetchCustomerOutstandingBreakdown: atOwnPlace((tenantId, branch, customerId: string, ...period: Period) =>
    store.fetchCustomerOutstandingBreakdown(tenantId, customerId, branch, ...period),
  ),
};

/** Customers' debts at the signed-in user's place. Doesn't load anything itself. */
export function useCreditors() {
  const state = useCreditorStore();
  const { creditors, manualAdjustments } = state;
  const getManualAdjustmentsByCustomer = (customerId: string) =>
    manualAdjustments.filter((adjustment) => adjustment.customerId === customerId);

  return {
    ...state,
    ...operations,
    // These three only know the loaded records.
    getManualAdjustmentsByCustomer,
    getTotalManualAdjustments: () => openManualCredit(manualAdjustments),
    getCustomerTotalOutstanding(customerId: string) {
      const debts = creditors.filter((record) => record.customerId === customerId);
      const manual = openManualCredit(getManualAdjustmentsByCustomer(customerId));
      return Math.max(
        manual,
        sumMoney(debts, (record) => record.outstandingAmount),
      );
    },
  };
}
