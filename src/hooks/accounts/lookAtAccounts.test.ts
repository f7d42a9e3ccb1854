import { accountsOfKind } from '@/domain/accounts/accountChoice';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAccountStore } from '@/stores/accounts/useAccountStore';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtAccounts } from './lookAtAccounts';

const service = testing(API_CONFIG.BASE_URL);

test('a record names an account by its present number, and none that has gone', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const accounts = useAccountStore.getState();
  await accounts.createPOSAccount({ name: 'Counter 2', accountNumber: '1', description: '' });
  await accounts.loadAccountSummary();
  const shown = useAccountStore.getState().accountSummary;
  const [cash] = accountsOfKind(shown, 'cash');
  const terminal = accountsOfKind(shown, 'pos').at(-1);
  if (!terminal) throw new Error('The business has no card terminal');

  await accounts.updatePOSAccount({ ...terminal, accountNumber: '77' });
  const newest = await lookAtAccounts(shown, [cash, terminal]);
  expect(newest?.posAccounts.at(-1)).toMatchObject({ id: terminal.id, accountNumber: '77' });

  await accounts.deletePOSAccount(terminal.id);
  await expect(lookAtAccounts(shown, [cash, terminal])).rejects.toMatchObject({
    message: 'Counter 2 is no longer there. Please select another account.',
    outcome: 'refused',
  });
  expect(await lookAtAccounts(shown, [cash])).toEqual(shown);
});
