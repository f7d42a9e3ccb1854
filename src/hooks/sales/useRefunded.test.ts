import { act, renderHook, waitFor } from '@testing-library/react-native';
import { reloadWhatIsShown } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { SalesService } from '@/services/sales/sales.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useRefunded } from './useRefunded';

const service = testing(API_CONFIG.BASE_URL);

test('a refund that a colleague has paid meanwhile stops the next one, which then knows of it', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  const { id: productId } = await service.addProduct({ email, name: 'Tea', sellingPrice: 2, stock: [9] });
  const { id: salesId } = await service.recordSale({ email, lines: [{ productId, quantity: 5 }] });
  const sale = await SalesService.getSaleById(business.tenantId, salesId);
  const { result } = renderHook(() => useRefunded(sale));
  await act(() => result.current.lookAtRefunds());

  await service.recordReturn({ email, salesId, quantity: 2 });
  await expect(result.current.lookAtRefunds()).rejects.toThrow('This was changed meanwhile.');
  act(reloadWhatIsShown);
  await waitFor(() => expect(result.current.refunded).toBe(4));
  await act(() => result.current.lookAtRefunds());
});
