import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { readLiability } from '@/domain/liabilities/liability';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { ServiceError } from '@/utils/failures/failures';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { AdjustmentModal } from './AdjustmentModal';

const service = testing(API_CONFIG.BASE_URL);

test('interest isn’t booked without an account when the one that paid was deleted meanwhile', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'manager');
  await service.recordExpenses(email, [{ type: 'Interest', amount: 1 }]);
  const [van] = await service.addLiabilities(email, [
    { name: 'Van', initial_amount: 100, interest_rate: 10 },
  ]);
  await useAuthStore.getState().login(email, password);
  const accountNumbers = [{ id: 'old', name: 'Old Bank', accountNumber: '1', balance: 500 }];
  const bank = { path: '/banks/accountNumbers', body: { accountNumbers }, share: 1 };
  const deleteAccount = await service.addFault({ email, kind: 'refuse', status: 200, ...bank });
  await service.addFault({ email, method: 'POST', path: '/expense-entries', kind: 'refuse', status: 400 });
  const onSubmit = jest.fn(() => Promise.resolve());
  const onClose = jest.fn();
  await renderPiece(<AdjustmentModal liability={readLiability(van)} onSubmit={onSubmit} onClose={onClose} />);

  fireEvent(screen.getByRole('switch', { name: 'This payment includes interest' }), 'valueChange', true);
  fireEvent.changeText(screen.getByLabelText(/^Total Payment Amount/), '55');
  fireEvent.press(await screen.findByRole('radio', { name: 'Interest' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Bank Withdrawal' }));
  fireEvent.press(await screen.findByRole('radio', { name: /Old Bank/ }));
  const pressAndRead = async (text: RegExp) => {
    fireEvent.press(screen.getByRole('button', { name: 'Process Payment with Interest' }));
    await waitFor(() => expect(screen.getAllByText(text)).not.toHaveLength(0));
  };
  await pressAndRead(/interest expense is not confirmed/);
  await deleteAccount();
  await pressAndRead(/Old Bank is no longer there/);
  await waitFor(() => expect(screen.queryByRole('radio', { name: /Old Bank/ })).not.toBeOnTheScreen());
  await pressAndRead(/Record the interest as an expense/);
  expect(onSubmit).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();
});

test('a payment in doubt can be said to have gone through, though its reference has another time', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'manager');
  const [van] = await service.addLiabilities(email, [
    { name: 'Van', initial_amount: 100, interest_rate: 10 },
  ]);
  await service.recordExpenses(email, [{ type: 'Interest', amount: 1 }]);
  await useAuthStore.getState().login(email, password);
  const onSubmit = jest.fn(() =>
    Promise.reject(new ServiceError('Too slow', 'timeout', undefined, 'unknown')),
  );
  await renderPiece(
    <AdjustmentModal liability={readLiability(van)} onSubmit={onSubmit} onClose={() => undefined} />,
  );
  fireEvent(screen.getByRole('switch', { name: 'This payment includes interest' }), 'valueChange', true);
  const amount = () => screen.getByLabelText(/^Total Payment Amount/);
  const reference = () => screen.getByLabelText(/^Reference Number/);
  fireEvent.changeText(amount(), '55');
  fireEvent.changeText(reference(), `${reference().props.value} A`);
  fireEvent.press(await screen.findByRole('radio', { name: 'Interest' }));
  const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Process Payment with Interest' }));
  submit();
  await screen.findAllByText(/Too slow/);

  jest.spyOn(Date.prototype, 'getSeconds').mockReturnValue(61);
  for (const typed of ['5', '55']) fireEvent.changeText(amount(), typed);
  const text = reference().props.value;
  for (const typed of [`${text}1`, text]) fireEvent.changeText(reference(), typed);
  submit();
  await screen.findByRole('button', { name: 'It Went Through' });
});
