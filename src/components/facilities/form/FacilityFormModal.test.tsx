import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { FacilityService } from '@/services/facilities/facility.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { FacilityFormModal } from './FacilityFormModal';

test('a facility is changed, with a type that is suggested or one of its own', async () => {
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ empty: true });
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  const onSubmit = jest.fn(async () => undefined);
  const facility = { name: 'Cellar', type: 'warehouse', address: '', isActive: false };
  const editingFacility = await FacilityService.createMainFacility(business.tenantId, facility);
  await renderPiece(
    <FacilityFormModal editingFacility={editingFacility} onSubmit={onSubmit} onClose={jest.fn()} />,
  );

  fireEvent.changeText(screen.getByLabelText('Facility Type *'), 'Store');
  expect(screen.queryByText('warehouse')).toBeNull();
  expect(screen.getByLabelText('Add "Store" as new type')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'packing store' }));
  await act(async () => fireEvent.press(screen.getByLabelText('Update Facility')));
  await waitFor(() => expect(onSubmit).toHaveBeenCalledWith({ ...facility, type: 'packing_store' }));
});
