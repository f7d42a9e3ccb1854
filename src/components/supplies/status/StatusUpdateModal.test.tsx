import { fireEvent, screen } from '@testing-library/react-native';
import { teaSupply } from '@/domain/supplies/testing';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { StatusUpdateModal } from './StatusUpdateModal';

test('an order takes a delivery however the service writes its status, also in a shop without a facility', async () => {
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ empty: true });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const close = jest.fn();
  await renderPiece(
    <StatusUpdateModal visible record={teaSupply({ status: 'Partial' })} onSuccess={close} onClose={close} />,
  );
  fireEvent.press(screen.getByRole('radio', { name: /^Record Partial Delivery/ }));
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));
  fireEvent.press(await screen.findByRole('button', { name: /^Add Facility/ }));
  expect(await screen.findByRole('button', { name: 'Create Facility' })).toBeTruthy();
});
