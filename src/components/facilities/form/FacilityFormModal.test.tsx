import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderPiece } from '@/testing/renderPiece';
import { FacilityFormModal } from './FacilityFormModal';

test('a facility is changed, with a type that is suggested or one of its own', async () => {
  const onSubmit = jest.fn(async () => undefined);
  const facility = { name: 'Cellar', type: 'warehouse', address: '', isActive: false };
  await renderPiece(
    <FacilityFormModal editingFacility={{ id: '1', ...facility }} onSubmit={onSubmit} onClose={jest.fn()} />,
  );

  fireEvent.changeText(screen.getByLabelText('Facility Type *'), 'Store');
  expect(screen.queryByText('warehouse')).toBeNull();
  expect(screen.getByLabelText('Add "Store" as new type')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'packing store' }));
  await act(async () => fireEvent.press(screen.getByLabelText('Update Facility')));
  expect(onSubmit).toHaveBeenCalledWith({ ...facility, type: 'packing_store' });
});
