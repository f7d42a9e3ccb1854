import { renderHook } from '@testing-library/react-native';
import { useCreditors } from './creditors/useCreditors';
import { useSales } from './sales/useSales';
import { useServices } from './services/useServices';

test('without a signed-in user, bills and manual credit answer why nothing happens', async () => {
  const { result } = renderHook(() => ({
    sales: useSales(),
    services: useServices(),
    debts: useCreditors(),
  }));
  const { sales, services, debts } = result.current;
  const message = 'User or tenant not available';
  const answers = await Promise.all([
    sales.fetchSales(),
    sales.fetchSalesReturns(),
    sales.updateSaleStatus('1', {} as never, 'paid', 'u'),
    sales.cancelSale('1', 'u', 'Wrong price'),
    services.fetchServices(),
    services.fetchRenderedServices(),
  ]);
  expect(answers).toEqual(Array(6).fill({ success: false, message }));
  await expect(debts.createManualAdjustment({} as never)).rejects.toThrow(message);
});
