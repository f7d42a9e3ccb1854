import { act, renderHook, waitFor } from '@testing-library/react-native';
import { startLine, stockIn } from '@/domain/products/stockLine';
import { useForm } from '@/hooks/data/forms/useForm';
import { reloadWhatIsShown } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { ServiceError } from '@/utils/failures/failures';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useLineStock } from './useLineStock';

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
          lines: lines.some((held) => (held.quantity ?? 0) > stockIn(held, facilityId))
            ? 'Too many'
            : undefined,
        }),
        submit,
        onFailure: () => undefined,
      });
      useLineStock(form.values.lines, (change) => form.renew('lines', change), form.setbacks);
      return { ...form, stock: form.values.lines.map((held) => stockIn(held, facilityId)) };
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
  await waitFor(() => expect(reopened.current).toMatchObject({ stock: [0], errors: { lines: 'Too many' } }));
});
