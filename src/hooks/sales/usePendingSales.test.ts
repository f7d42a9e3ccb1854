import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { SalesService } from '@/services/sales/sales.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { usePendingSales } from './usePendingSales';

const service = testing(API_CONFIG.BASE_URL);

test('a confirmation sends the sale back with what a colleague has noted on it since', async () => {
  const business = await service.createBusiness({ products: 1, branch: false });
  const { email, password } = userOf(business, 'manager');
  const { tenantId } = business;
  await useAuthStore.getState().login(email, password);
  const { id } = await service.recordSale({ email, paymentType: 'bank deposit', pending: true });
  const held = await SalesService.getSaleById(tenantId, id);
  await SalesService.updateSaleComment(tenantId, id, 'Paid by her sister', '');

  const fetched = jest.spyOn(globalThis, 'fetch');
  const onChanged = jest.fn();
  const { result } = renderHook(() => usePendingSales(onChanged));
  await act(async () => held && (await result.current.onUpdateStatus(held)));
  const sent = fetched.mock.calls.find(([, request]) => request?.method === 'PUT')?.[1]?.body;
  expect(JSON.parse(String(sent))).toMatchObject({
    status: 'paid',
    sales: { comment: 'Paid by her sister' },
  });
  expect(onChanged).toHaveBeenCalledWith(expect.objectContaining({ id, status: 'paid' }));
});
