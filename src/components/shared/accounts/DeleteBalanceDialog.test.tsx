import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderPiece } from '@/testing/renderPiece';
import { DeleteBalanceDialog } from './DeleteBalanceDialog';

test('money that came in while its user was asked stays, and is shown before anything is deleted', async () => {
  const onConfirm = jest.fn(async () => undefined);
  let worth = 0;
  await renderPiece(
    <DeleteBalanceDialog
      title="Delete Asset"
      name="Fund"
      record={{ id: 'fund', worth }}
      read={async () => ({ id: 'fund', worth })}
      label="Current Value"
      amountOf={(fund) => fund.worth}
      warningOf={(fund) => (fund.worth > 0 ? 'Its value is lost.' : undefined)}
      onConfirm={onConfirm}
      onClose={jest.fn()}
    />,
  );
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Delete' }));
  worth = 500;
  press();
  expect(await screen.findByText(/This was changed meanwhile/)).toBeOnTheScreen();
  expect(await screen.findByText(/500\.00/)).toBeOnTheScreen();
  expect(screen.getByText('Its value is lost.')).toBeOnTheScreen();
  expect(onConfirm).not.toHaveBeenCalled();
  press();
  await waitFor(() => expect(onConfirm).toHaveBeenCalledTimes(1));
});
