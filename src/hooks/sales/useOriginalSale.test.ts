import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import type { OriginalSale } from '@/domain/sales/returnedGoods';
import { readSale } from '@/domain/sales/sale';
import { reloadWhatIsShown } from '@/hooks/data/forms/reloadWhatIsShown';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useOriginalSale } from './useOriginalSale';

const service = testing(API_CONFIG.BASE_URL);

test('a refund that a colleague has paid meanwhile stops the next one, which then knows of it', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  const { id: productId } = await service.addProduct({ email, name: 'Tea', sellingPrice: 2, stock: [9] });
  const sold = await service.recordSale({ email, lines: [{ productId, quantity: 5 }] });
  const salesId = sold.id;
  await service.recordReturn({ email, salesId, quantity: 1 });
  const { result } = renderHook(() => {
    const [original, renew] = useState<OriginalSale | null>({ sale: readSale(sold), returns: [] });
    return { original, look: useOriginalSale(original, renew) };
  });
  const refunds = () => result.current.original?.returns.map(({ totalAmount }) => totalAmount);
  await waitFor(() => expect(refunds()).toEqual([2]));
  await act(() => result.current.look());

  await service.recordReturn({ email, salesId, quantity: 2 });
  // The user comes back from the background, and whatever that loads has time to arrive.
  await act(async () => {
    reloadWhatIsShown();
    await new Promise((resolve) => setTimeout(resolve, 300));
  });
  await act(() => expect(result.current.look()).rejects.toThrow('This was changed meanwhile.'));
  expect(refunds()).toEqual([2, 4]);
  await act(() => result.current.look());
});

test('a sale that is gone stops its refund, also for users who may not list returns', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  const { id: productId } = await service.addProduct({ email, name: 'Tea', sellingPrice: 2, stock: [9] });
  const sale = readSale(await service.recordSale({ email, lines: [{ productId, quantity: 5 }] }));
  const refusal = { email, kind: 'refuse', share: 1 } as const;
  await service.addFault({ ...refusal, path: '/salesReturnsList', status: 403 });
  const { result } = renderHook(() => useOriginalSale({ sale, returns: [] }, () => {}));
  await act(() => result.current());

  await service.addFault({ email, path: sale.id, kind: 'delay', ms: 100, share: 1 });
  await service.addFault({ ...refusal, path: sale.id, status: 404, body: { message: 'Sale not found' } });
  await act(() => expect(result.current()).rejects.toThrow('Sale not found'));
});
