import { act, fireEvent, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { renderPiece } from '@/testing/renderPiece';
import { ServiceError } from '@/utils/failures/failures';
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
      subject="7"
      icon="alert-circle"
      confirmText="Confirm"
      cancelText="Keep Sale"
      reason={{ label: 'Reason' }}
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

test('after a doubt it goes, and the next one about the same record asks before it sends again', async () => {
  const onClose = jest.fn();
  const onConfirm = jest.fn(async () => {
    throw new ServiceError('Timed out', 'timeout', undefined, 'unknown');
  });
  const about = (subject: string) => (
    <ConfirmDialog
      title="Delete Tea"
      subject={subject}
      icon="trash-outline"
      confirmText="Delete"
      onConfirm={onConfirm}
      onClose={onClose}
    />
  );
  for (const [subject, sent, closed] of [
    ['tea', 1, 1],
    ['rice', 2, 2],
    ['tea', 2, 2],
  ] as const) {
    await renderPiece(about(subject));
    await screen.findByRole('button', { name: 'Delete' });
    await act(async () => press('Delete'));
    expect([onConfirm.mock.calls.length, onClose.mock.calls.length]).toEqual([sent, closed]);
    if (subject === 'tea' && sent === 2) expect(screen.getByText('Send again?')).toBeTruthy();
    screen.unmount();
  }
});
