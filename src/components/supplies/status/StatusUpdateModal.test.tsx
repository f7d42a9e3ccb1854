import { fireEvent, screen } from '@testing-library/react-native';
import { teaSupply } from '@/domain/supplies/testing';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { StatusUpdateModal } from './StatusUpdateModal';

const service = testing(API_CONFIG.BASE_URL);

async function signIn(options: Parameters<typeof service.createBusiness>[0] = { empty: true }) {
  const business = await service.createBusiness(options);
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  return business;
}

test('an order takes a delivery however the service writes its status, also in a shop without a facility', async () => {
  await signIn();
  const close = jest.fn();
  await renderPiece(
    <StatusUpdateModal visible record={teaSupply({ status: 'Partial' })} onSuccess={close} onClose={close} />,
  );
  fireEvent.press(screen.getByRole('radio', { name: /^Record Partial Delivery/ }));
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));
  fireEvent.press(await screen.findByRole('button', { name: /^Add Facility/ }));
  expect(await screen.findByRole('button', { name: 'Create Facility' })).toBeTruthy();
});

/** Allocates an amount of rice, whose unit is both chosen and named by the field. */
async function allocate(facility: RegExp, amount: string, unit: string) {
  expect(await screen.findByRole('radio', { name: unit })).toBeChecked();
  fireEvent.press(screen.getByRole('button', { name: 'Add Facility for Rice' }));
  fireEvent.press(await screen.findByRole('radio', { name: facility }));
  expect(screen.getAllByText(unit)).toHaveLength(2);
  fireEvent.changeText(screen.getByLabelText('Enter quantity to allocate'), amount);
  fireEvent.press(screen.getByRole('button', { name: 'Add' }));
}

test('of 1.5 sacks, what is left after the first is entered in kilograms, which the sheet says', async () => {
  await signIn({ products: 0 });
  const rice = {
    id: 'rice',
    name: 'Rice',
    quantity: 37.5,
    unitType: 'packaged',
    packagingUnit: 'sack',
    unitsPerPackaging: 25,
    baseUnit: 'kilogram',
    allowFractionalQuantity: true,
  };
  const supply = teaSupply({ orderList: [{ product: rice }] });
  const close = jest.fn();
  await renderPiece(<StatusUpdateModal visible record={supply} onSuccess={close} onClose={close} />);
  fireEvent.press(screen.getByRole('radio', { name: /^Record Partial Delivery/ }));
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));

  await allocate(/^Front Shop/, '1', 'sacks');
  await allocate(/^Store Room/, '0.5', 'kilograms');
  expect(await screen.findByText('0.5 kilograms')).toBeVisible();
});

test('who wants to cancel an order reads that it is too late', async () => {
  const { tenantId } = await signIn();
  const body = { success: true, data: { cancellable: false } };
  await service.addFault({ tenantId, path: '/cancel-check$', kind: 'refuse', status: 200, body });
  const close = jest.fn();
  await renderPiece(
    <StatusUpdateModal visible isCancelling record={teaSupply()} onSuccess={close} onClose={close} />,
  );
  expect(await screen.findByText('This supply can no longer be cancelled.')).toBeVisible();
});
