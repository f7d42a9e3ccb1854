import { act, fireEvent, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { renderPiece } from '@/testing/renderPiece';
import { ConfirmDialog } from './ConfirmDialog';

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('it wants a reason, lets nothing close it while it works, and keeps the reason after a failure', async () => {
  let fail = (_: Error) => {};
  const onConfirm = jest.fn(
    () =>
      new Promise((_, reject) => {
        fail = reject;
      }),
  );
  const onClose = jest.fn();
  await renderPiece(
    <ConfirmDialog
      title="Cancel Sale"
      icon="alert-circle"
      confirmText="Confirm"
      cancelText="Keep Sale"
      reason={{ label: 'Reason' }}
      fallback="Failed"
      onConfirm={onConfirm}
      onClose={onClose}
    />,
  );
  fireEvent.changeText(screen.getByLabelText('Reason'), '  ');
  press('Confirm');
  expect(onConfirm).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('Reason'), ' Wrong item ');
  press('Confirm');
  press('Keep Sale');
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onConfirm.mock.calls).toEqual([['Wrong item']]);

  await act(async () => fail(new Error('Already paid')));
  expect(screen.getByText('Already paid')).toBeTruthy();
  expect(screen.getByDisplayValue(' Wrong item ')).toBeTruthy();
  expect(onClose).not.toHaveBeenCalled();
});
