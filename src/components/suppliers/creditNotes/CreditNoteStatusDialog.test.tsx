import { fireEvent, screen } from '@testing-library/react-native';
import { readCreditNote } from '@/domain/suppliers/creditNote';
import { renderPiece } from '@/testing/renderPiece';
import { CreditNoteStatusDialog } from './CreditNoteStatusDialog';

test.each([
  ['active', 'Cancelled', true],
  ['cancelled', 'Active', false],
])('a note that is %s by now becomes %s: %s', async (status, chosen, isPossible) => {
  const note = readCreditNote({ id: 'CN-1', status });
  const close = jest.fn();
  await renderPiece(
    <CreditNoteStatusDialog note={note} reasonLabel="Reason" onChanged={close} onClose={close} />,
  );
  fireEvent.press(screen.getByRole('radio', { name: chosen }));
  expect(screen.getByRole('button', { name: 'Update Status', disabled: !isPossible })).toBeTruthy();
});
