import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { useAccountSummary } from '@/hooks/accounts/useAccounts';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { AccountPicker } from './AccountPicker';

function Form() {
  const [accountId, setAccountId] = useState('');
  useAccountSummary();
  return (
    <AccountPicker
      label="Account"
      kinds={['cash', 'bank']}
      value={accountId}
      onChange={setAccountId}
      emptyText="No accounts"
    />
  );
}

test('accounts that failed to load are asked for again, and one can be chosen', async () => {
  const service = testing(API_CONFIG.BASE_URL);
  const business = await service.createBusiness({ products: 1 });
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  await service.addFault({ tenantId: business.tenantId, path: '/cash$', kind: 'refuse', status: 400 });

  await renderPiece(<Form />);
  expect(await screen.findByText('Accounts not loaded.')).toBeVisible();
  expect(screen.queryByText('No accounts')).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  const cash = await screen.findByRole('radio', { name: /Cash Account/ });
  const [, bank = cash] = screen.getAllByRole('radio');
  fireEvent.press(bank);
  expect(bank).toBeChecked();
  expect(cash).not.toBeChecked();
});
