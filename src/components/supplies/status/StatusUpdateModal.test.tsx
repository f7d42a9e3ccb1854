import { fireEvent, screen } from '@testing-library/react-native';
import { teaSupply } from '@/domain/supplies/testing';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { StatusUpdateModal } from './StatusUpdateModal';

const service = testing(API_CONFIG.BASE_URL);

async function signIn() {
  const business = await service.createBusiness({ empty: true });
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

test('who wants to cancel an order reads that it is too late', async () => {
  const { tenantId } = await signIn();
  const body = { success: true, data: { cancellable: false } };
  await service.addFault({ tenantId, path: '/cancel-check$', kind: 'refuse', status: 200, body });
  const close = jest.fn();
  await renderPiece(
    <StatusUpdateModal visible startsAtCancellation record={teaSupply()} onSuccess={close} onClose={close} />,
  );
  expect(await screen.findByText('This supply can no longer be cancelled.')).toBeVisible();
});
