import { act, fireEvent, screen } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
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
