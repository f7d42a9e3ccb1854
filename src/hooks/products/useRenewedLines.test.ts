import { act, renderHook, waitFor } from '@testing-library/react-native';
import { editProductForm, type ProductFormData, toProductInput } from '@/domain/products/productForm';
import { getFacilityStock } from '@/domain/products/productStock';
import { renewStockLine } from '@/domain/products/renewedLine';
import { startLine } from '@/domain/products/stockLine';
import { reloadWhatIsShown } from '@/hooks/data/forms/reloadWhatIsShown';
import { useForm } from '@/hooks/data/forms/useForm';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { openDialog } from '@/stores/ui/overlays';
import { ServiceError } from '@/utils/failures/failures';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useRenewedLines } from './useRenewedLines';

const service = testing(API_CONFIG.BASE_URL);

test('goods that have come in count after a refusal, be it the form’s own, and when a kept form opens again', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const { id: productId } = await service.addProduct({ email, name: 'Tea', stock: [5] });
  const facilityId = business.facilities[0]?.id ?? '';
  const receive = (quantity: number) =>
    service.adjustStock({ email, facilityId, lines: [{ productId, quantity }] });
  const line = startLine(await ProductService.getProductById(business.tenantId, productId));

  const submit = jest.fn();
  const open = () =>
    renderHook(() => {
      const form = useForm({
        initial: { lines: [line] },
        draft: 'tea',
        validate: ({ lines }) => ({
          lines: lines.some((held) => (held.quantity ?? 0) > getFacilityStock(held.product, facilityId))
            ? 'Too many'
            : undefined,
        }),
        submit,
        onFailure: () => undefined,
      });
      useRenewedLines({
        lines: form.values.lines,
        renewLine: renewStockLine,
        change: (change) => form.renew('lines', change),
        setbacks: form.setbacks,
      });
      return { ...form, stock: form.values.lines.map((held) => getFacilityStock(held.product, facilityId)) };
    });
  const { result, unmount } = open();
  act(() => result.current.set('lines', [{ ...line, quantity: 8 }]));

  await receive(3);
  await act(result.current.submit);
  expect(submit).not.toHaveBeenCalled();
  await waitFor(() => expect(result.current).toMatchObject({ stock: [8], problem: undefined }));

  await receive(1);
  submit.mockRejectedValueOnce(new ServiceError('Not enough stock', 'http_error', 400, 'refused'));
  await act(result.current.submit);
  await waitFor(() => expect(result.current.stock).toEqual([9]));
  expect(result.current).toMatchObject({ problem: 'Not enough stock', values: { lines: [{ quantity: 8 }] } });

  unmount();
  await receive(2);
  const { result: reopened } = open();
  await waitFor(() => expect(reopened.current.stock).toEqual([11]));
  expect(reopened.current.values.lines[0]?.quantity).toBe(8);

  const ask = await service.as(userOf(business, 'admin'));
  await ask('DELETE', `/api/tenants/${business.tenantId}/products/${productId}`);
  act(reloadWhatIsShown);
  // After it is restored, the first press sends it.
  await waitFor(() => expect(reopened.current.values.lines[0]?.product.isDeleted).toBe(true));
  expect(reopened.current).toMatchObject({ stock: [11], errors: { lines: undefined } });
});

test('lines that waited take over new prices and packs, and a press that saw the old ones sends nothing', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'admin');
  const { tenantId } = business;
  await useAuthStore.getState().login(email, password);
  const { id } = await service.addCartons({ email, name: 'Cola', stock: 48 });
  const cola = await ProductService.getProductById(tenantId, id);
  if (!cola) throw new Error('There is no cola');
  const edit = (changes: Partial<ProductFormData>) =>
    ProductService.updateProduct(tenantId, id, toProductInput({ ...editProductForm(cola), ...changes }));
  await edit({ unitsPerPackaging: '24', sellingPrice: '5.25' });

  const submit = jest.fn();
  const { result } = renderHook(() => {
    const form = useForm({
      initial: { lines: [{ ...startLine(cola), costPrice: 1.5 }] },
      async submit(values) {
        await awaitNewest();
        await submit(values);
      },
      onFailure: () => undefined,
    });
    const awaitNewest = useRenewedLines({
      lines: form.values.lines,
      renewLine: renewStockLine,
      change: (change) => form.renew('lines', change),
      setbacks: form.setbacks,
    });
    return form;
  });
  await act(result.current.submit);
  expect(submit).not.toHaveBeenCalled();
  expect(result.current.problem).toBe(
    'New prices: Cola. New pack sizes: Cola. Please enter the quantity again.',
  );
  expect(result.current.values.lines).toMatchObject([
    { quantity: null, costPrice: 1.5, sellingPrice: 5.25, units: { unitsPerPackaging: 24 } },
  ]);

  act(() =>
    result.current.set(
      'lines',
      result.current.values.lines.map((line) => ({ ...line, quantity: 24 })),
    ),
  );
  submit.mockRejectedValueOnce(new ServiceError('Too slow', 'timeout', undefined, 'unknown'));
  await act(result.current.submit);
  const press = () => act(async () => void result.current.submit());
  const sendAgain = () => act(async () => openDialog()?.answer(true));
  await press();
  await edit({ unitsPerPackaging: '24', sellingPrice: '6' });
  act(reloadWhatIsShown);
  await waitFor(() => expect(result.current.values.lines[0]?.sellingPrice).toBe(6));
  await sendAgain();
  expect(submit).toHaveBeenCalledTimes(1);
  expect(result.current.problem).toBe('New prices: Cola.');
  await press();
  await sendAgain();
  await waitFor(() => expect(submit).toHaveBeenCalledTimes(2));
  expect(submit).toHaveBeenLastCalledWith({ lines: [expect.objectContaining({ sellingPrice: 6 })] });
});
