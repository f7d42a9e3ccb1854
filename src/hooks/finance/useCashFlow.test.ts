import { act, renderHook } from '@testing-library/react-native';
import { readCashFlowData } from '@/domain/finance/cashFlow';
import { CashFlowService } from '@/services/finance/cashFlow.service';
import { useCashFlow } from './useCashFlow';

afterEach(() => jest.useRealTimers());

test("after midnight, yesterday's figures don't stand in for today's", async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59) });
  const query = { period: 'day' } as const;
  const figures = readCashFlowData({ summary: { totalCashInflow: 5 } }, query);
  const ask = jest.spyOn(CashFlowService, 'getCashFlowData').mockResolvedValue(figures);
  const { result } = renderHook(useCashFlow);
  await act(() => result.current.fetchCashFlowData('shop', query));

  const silence = new Promise<never>(() => undefined);
  ask.mockReturnValue(silence);
  act(() => void result.current.fetchCashFlowData('shop', query));
  expect(result.current.cashFlowData).toBe(figures);
  jest.setSystemTime(new Date(2026, 1, 1, 7));
  act(() => void result.current.fetchCashFlowData('shop', query));
  expect(result.current.cashFlowData).toBeNull();
});
