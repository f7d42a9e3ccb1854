import { openManualCredit } from '@/domain/creditors/manualAdjustment';
import type { Identifier } from '@/domain/identifier';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Branch } from '@/services/core/place';
import type { CreditListFilters, ManualAdjustmentRequest } from '@/services/creditors/creditor.requests';
import { useCreditorStore } from '@/stores/creditors/useCreditorStore';
import { sumMoney } from '@/utils/values/money';

type Period = [startDate?: string, endDate?: string];

/** What the customers of the signed-in user's main location or branch owe. It loads nothing by itself. */
export function useCreditors() {
  const { tenantId, subLocationId } = useSignedIn();
  const store = useCreditorStore();
  const { creditors, manualAdjustments } = store;
  const getManualAdjustmentsByCustomer = (customerId: string) =>
    manualAdjustments.filter((adjustment) => adjustment.customerId === customerId);

  return {
    ...store,
    ...operationsAt(tenantId, subLocationId),
    // These three know only what is loaded.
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

function operationsAt(tenantId: Identifier, subLocationId: Branch) {
  const store = useCreditorStore.getState();
  return {
    fetchCreditors: (filters?: CreditListFilters, force?: boolean) =>
      store.fetchCreditors(tenantId, subLocationId, filters, force),
    fetchManualAdjustments: (customerId: string, ...period: Period) =>
      store.fetchManualAdjustments(tenantId, customerId, subLocationId, ...period),
    createManualAdjustment: (adjustment: Omit<ManualAdjustmentRequest, 'tenantId'>) =>
      store.createManualAdjustment({ tenantId, subLocationId, ...adjustment }),
    fetchOutstandingSummary: () => store.fetchOutstandingSummary(tenantId, subLocationId),
    fetchCustomerOutstandingBreakdown: (customerId: string, ...period: Period) =>
      store.fetchCustomerOutstandingBreakdown(tenantId, customerId, subLocationId, ...period),
  };
}
