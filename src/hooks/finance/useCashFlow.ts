import { type Dispatch, type SetStateAction, useState } from 'react';
import type { CashFlowData, CashFlowQuery } from '@/domain/finance/cashFlow';
import type { Identifier } from '@/domain/identifier';
import { CashFlowService } from '@/services/finance/cashFlow.service';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { withinSession } from '@/utils/sessionScope';
import { localDay } from '@/utils/values/dates';

interface State {
  cashFlowData: CashFlowData | null;
  loading: boolean;
  failure: LoadFailure | null;
}

function createActions(setState: Dispatch<SetStateAction<State>>) {
  const set = (changes: Partial<State>) => setState((state) => ({ ...state, ...changes }));
  let newest = 0;
  let queryKey = '';

  /** Never throws. Only the latest request updates the state. */
  function run<Answer>(request: Promise<Answer>, receive: (answer: Answer) => Partial<State>) {
    newest += 1;
    const mine = newest;
    const settle = (outcome: Partial<State>) => mine === newest && set({ ...outcome, loading: false });
    set({ loading: true });
    return withinSession(request).then(
      (answer) => {
        settle({ ...receive(answer), failure: null });
        return answer;
      },
      (reason) => {
        settle({ failure: toLoadFailure(reason) });
        return null;
      },
    );
  }

  return {
    async fetchCashFlowData(tenantId: Identifier, query: CashFlowQuery = {}) {
      const asked = JSON.stringify([tenantId, query, localDay(new Date())]);
      // Figures must never be shown for another period, and "Today" is another one every day.
      if (asked !== queryKey) set({ cashFlowData: null, failure: null });
      queryKey = asked;
      await run(CashFlowService.getCashFlowData(tenantId, query), (cashFlowData) => ({ cashFlowData }));
    },
    fetchCashFlowSummary: (tenantId: Identifier, query?: CashFlowQuery) =>
      run(CashFlowService.getCashFlowSummary(tenantId, query), () => ({})),
    clearData: () => set({ cashFlowData: null, failure: null }),
  };
}

/** The cash flow of one screen, in its own state. */
export function useCashFlow() {
  const [state, setState] = useState<State>({ cashFlowData: null, loading: false, failure: null });
  const [actions] = useState(() => createActions(setState));
  return { ...state, error: state.failure?.message ?? null, ...actions };
}
