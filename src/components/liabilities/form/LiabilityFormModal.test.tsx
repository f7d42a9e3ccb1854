import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { LiabilityFormModal } from './LiabilityFormModal';

const service = testing(API_CONFIG.BASE_URL);
const none = () => undefined;

test('a loan reaches the card terminal that was chosen, whatever is typed afterwards, though a bank account has the same id', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'manager');
  await useAuthStore.getState().login(email, password);
  for (const [path, name] of [
    ['/banks/accountNumbers', 'Bank'],
    ['/posAccounts/accountNumbers', 'Terminal'],
  ] as const) {
    const body = { accountNumbers: [{ id: 12, name, accountNumber: name, balance: 5 }] };
    await service.addFault({ email, path, kind: 'refuse', status: 200, body, share: 1 });
  }
  await service.addFault({ email, path: '/deposit', kind: 'refuse', status: 200, body: { success: true } });
  const fetched = jest.spyOn(globalThis, 'fetch');
  const onSubmit = jest.fn(() => Promise.resolve());
  await renderPiece(<LiabilityFormModal onSubmit={onSubmit} onSuccess={none} onClose={none} />);

  fireEvent.changeText(screen.getByLabelText('Liability Name *'), 'Van');
  fireEvent.changeText(screen.getByLabelText('Initial Amount *'), '500');
  fireEvent.press(screen.getByRole('radio', { name: 'Bank Loan' }));
  const terminal = await screen.findByRole('radio', { name: /🏦 Terminal/ });
  fireEvent.press(terminal);
  fireEvent.changeText(screen.getByLabelText('Remaining Amount'), '400');
  expect(terminal).toBeChecked();
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(onSubmit).toHaveBeenCalled());
  const deposits = fetched.mock.calls
    .map(([address]) => String(address))
    .filter((address) => /deposit/.test(address));
  expect(deposits).toEqual([expect.stringContaining('/pos/deposit')]);
});

test('without any account, a liability can be created, but a new loan needs one first', async () => {
  const { email, password } = userOf(await service.createBusiness({ empty: true }), 'manager');
  await useAuthStore.getState().login(email, password);
  await renderPiece(<LiabilityFormModal onSubmit={jest.fn()} onSuccess={none} onClose={none} />);
  await screen.findByText(/You can still create the liability/);
  fireEvent.press(screen.getByRole('radio', { name: 'Bank Loan' }));
  await screen.findByText(/Please add one under Accounts first/);
  expect(screen.queryByText(/You can still create the liability/)).not.toBeOnTheScreen();
});
