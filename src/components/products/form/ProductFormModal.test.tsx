import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useFacilityStore } from '@/stores/facilities/useFacilityStore';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { ProductFormModal } from './ProductFormModal';

const service = testing(API_CONFIG.BASE_URL);

test('opening stock waits for the facilities, and what is typed outlives a change of their list', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { tenantId, facilities } = business;
  const [shop, store] = facilities.map(({ name }) => name);
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  await service.addFault({
    tenantId,
    path: '/facilities',
    kind: 'refuse',
    status: 500,
    body: { message: 'Stocktaking' },
  });

  const onSubmit = jest.fn(async () => {});
  const onClose = jest.fn();
  await renderPiece(<ProductFormModal onSubmit={onSubmit} onClose={onClose} />);
  expect(await screen.findByText('Stocktaking')).toBeTruthy();
  const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
  type('Product Name *', ' Cola ');
  type('Cost Price *', '1');
  type('Selling Price *', '2');
  fireEvent.press(screen.getByRole('button', { name: 'Try Again' }));
  await screen.findByLabelText(String(store));
  type(String(store), '7');

  const ask = await service.as(userOf(business, 'admin'));
  const kiosk = { name: 'A kiosk', type: 'shop', address: 'Harbour', isActive: true };
  await ask('POST', `/api/tenants/${tenantId}/facilities`, kiosk);
  await act(() => useFacilityStore.getState().fetchMainFacilities(tenantId));
  type('A kiosk', '1');
  expect(screen.getByLabelText(String(shop))).toHaveDisplayValue('');
  expect(screen.getByText('8 pieces')).toBeTruthy();

  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Create Product' })));
  expect(onSubmit).toHaveBeenCalledWith(
    expect.objectContaining({
      name: 'Cola',
      facilityQuantities: expect.arrayContaining([
        expect.objectContaining({ quantity: 7 }),
        expect.objectContaining({ quantity: 1 }),
      ]),
    }),
    undefined,
  );
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a price that another app has given three decimals stays, but nobody can type one of "150.000"', async () => {
  const business = await service.createBusiness({ products: 0 });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  await service.addProduct({ email, name: 'Cola', stock: [], costPrice: 20.125, sellingPrice: 33.333 });
  const { data } = await ProductService.getProducts(business.tenantId, null);
  const onSubmit = jest.fn(async () => {});
  await renderPiece(<ProductFormModal product={data[0]} onSubmit={onSubmit} onClose={jest.fn()} />);
  const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
  const save = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Update Product' })));

  type('Selling Price *', '150.000');
  await save();
  expect(screen.getByText('Enter 150000 or 150')).toBeVisible();
  expect(onSubmit).not.toHaveBeenCalled();

  type('Selling Price *', '150000');
  await save();
  await waitFor(() => expect(onSubmit).toHaveBeenCalled());
  expect(onSubmit).toHaveBeenCalledWith(
    expect.objectContaining({ costPrice: 20.125, sellingPrice: 150_000 }),
    expect.anything(),
  );
});
