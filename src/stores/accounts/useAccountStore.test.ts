/*
 * Tests the account store together with its services against a local service that keeps real
 * balances. `signIn` creates a business, logs in its manager and loads the summary, which the
 * tests then change through the store or through `PaymentService`. The first group runs at the
 * main location and at a branch, and covers histories, editing and deleting. The remaining tests
 * inject faults to check what the summary keeps when loads fail, and which calls throw.
 */
import type { Account, AccountKind } from '@/domain/accounts/account';
import { accountsOfKind } from '@/domain/accounts/accountChoice';
import { PaymentService } from '@/services/accounts/payment.service';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useAccountStore } from './useAccountStore';

const service = testing(API_CONFIG.BASE_URL);
/**
 * This is the getter, not a snapshot: each `state()` sees the latest state, whereas a stored
 * result would stay as it was.
 */
const state = useAccountStore.getState;
const SAVINGS = { name: 'Savings', accountNumber: '0099', description: '' };

async function signIn(where: 'main' | 'branch' = 'main') {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, subLocationId } = userOf(business, 'manager', where);
  await useAuthStore.getState().login(email, password);
  // `last` and the comparisons of balances need a loaded summary, so it is fetched before a test
  // begins.
  await state().fetchAccountSummary();
  const place = {
    tenantId: business.tenantId,
    subLocationId,
  };
  // Books directly through `PaymentService`, past the store. The summary therefore shows a new
  // balance only after the next `fetchAccountSummary`. The method's name is put together from kind
  // and direction: `cash` and `Deposit` call `cashDeposit`.
  const move = (
    kind: AccountKind,
    way: 'Deposit' | 'Withdrawal',
    { id, accountNumber }: Account,
    amount: number,
  ) =>
    PaymentService[`${kind}${way}`]({
      ...place,
      accountId: id,
      accountNumber,
      amount,
      fName: 'Ama',
      lName: 'Owusu',
      paymentDescription: way,
      transactionType: way === 'Deposit' ? 'deposit' : 'withdrawal',
    });
  return { ...place, move };
}

/**
 * Accounts that a test creates are expected at the end of their list, so the last one is the
 * test's own. Throwing for a missing account spares the callers a null check.
 */
function last(kind: AccountKind): Account {
  const account = accountsOfKind(state().accountSummary, kind).at(-1);
  if (!account) throw new Error(`No ${kind} account`);
  return account;
}

describe.each(['main', 'branch'] as const)('at the %s location', (where) => {
  test('money moves on every kind of account and stands in its history', async () => {
    const { move, tenantId, subLocationId } = await signIn(where);
    await state().createBankAccount(SAVINGS);
    await state().createPOSAccount({ ...SAVINGS, accountNumber: 'T-9' });

    for (const kind of ['cash', 'debt', 'bank', 'pos'] as const) {
      const account = last(kind);
      await move(kind, 'Deposit', account, 1250.5);
      await move(kind, 'Withdrawal', account, 50);
      await state().fetchAccountSummary();
      // 1250.5 in and 50 out leave 1200.5 more than before. The comparison is approximate because
      // balances are floating-point numbers.
      expect(last(kind).balance).toBeCloseTo(account.balance + 1200.5);

      // With one row per page, page 1 replaces the rows and page 2 is appended. The history then
      // holds both movements, the newest first.
      await state().fetchAllTransactionHistory(kind, 1, 1, { accountId: account.id });
      await state().fetchAllTransactionHistory(kind, 2, 1, { accountId: account.id });
      const history = state().getHistoryByType(kind);
      expect(history).toMatchObject([
        { transactionType: 'withdrawal', amount: 50 },
        { transactionType: 'deposit', amount: 1250.5 },
      ]);
      expect(await state().getTransactionById(history[0]?.id ?? '', tenantId, subLocationId)).toMatchObject(
        history[0] ?? {},
      );
    }
    await state().fetchRecentTransactions(2);
    // Recent movements are requested without an account, yet equal the history of the one cash
    // account, as no other cash was moved.
    expect(state().recentTransactions).toEqual(state().getHistoryByType('cash'));
    // The figures belong to `pos`, the last history loaded in the loop: two movements at one per
    // page make two pages. Loading the recent movements leaves them alone.
    expect(state().pagination).toEqual({ page: 2, limit: 1, total: 2, totalPages: 2 });
    expect(await state().getTransactionById('unknown', tenantId, subLocationId)).toBeNull();

    state().resetTransactionHistory('pos');
    // Resetting one kind must not touch the others: the card terminal's rows are gone and the
    // bank's two remain.
    expect([state().cardHistory.length, state().bankHistory.length]).toEqual([0, 2]);
  });

  test('an edited account keeps its balance, and a deleted one goes', async () => {
    const { move, tenantId, subLocationId } = await signIn(where);
    await state().createBankAccount(SAVINGS);
    await move('bank', 'Deposit', last('bank'), 40);
    await state().fetchAccountSummary();
    // The whole account is passed, balance included, but only the name differs. The 40 must
    // survive the edit without a reload.
    await state().updateBankAccount({ ...last('bank'), name: 'Reserve' });
    const { id } = last('bank');
    expect(last('bank')).toMatchObject({ name: 'Reserve', balance: 40 });

    // An account that still holds 40 can't be deleted. The transfer to cash below empties it, and
    // the second attempt succeeds.
    await expect(state().deleteBankAccount(id)).rejects.toMatchObject({ outcome: 'refused' });
    await PaymentService.executeTransfer(
      id,
      'bank',
      last('cash').id,
      'cash',
      40,
      tenantId,
      subLocationId,
      'Back',
    );
    await state().deleteBankAccount(id);
    expect(state().accountSummary?.banks.map((bank) => bank.id)).not.toContain(id);
  });
});

test('a summary that fails keeps the former one and never fails towards its caller', async () => {
  const { tenantId } = await signIn();
  const { accountSummary } = state();
  // Just one of the four loads fails. The summary must stay complete with the former debt account,
  // and the awaited call must resolve although there is an error.
  await service.addFault({
    tenantId,
    path: '/debt$',
    kind: 'refuse',
    status: 400,
    body: { message: 'Not now' },
  });
  await state().fetchAccountSummary();
  expect(state()).toMatchObject({ accountSummary, error: 'Not now', loading: false });
});

test('each kind of accounts counts for itself, whatever becomes of the others', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, tenantId } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  // Three kinds fail in three ways: a 403 is a refusal, a lost request leaves its kind awaited,
  // and a 404 for banks is read as an empty list. The card terminals load normally. The summary as
  // a whole stays null, while `loadedAccounts` shows what is known of each kind.
  await service.addFault({ tenantId, path: '/cash$', kind: 'refuse', status: 403 });
  await service.addFault({ tenantId, path: '/debt$', kind: 'lost before' });
  const none = { status: 404, body: { message: 'No bank accounts yet' } };
  await service.addFault({ tenantId, path: '/banks/', kind: 'refuse', ...none });
  await state().fetchAccountSummary();
  expect(state()).toMatchObject({
    accountSummary: null,
    loadedAccounts: {
      readings: { cash: 'refused', debt: 'awaited', bank: 'read', pos: 'read' },
      accounts: { cash: null, debt: null, banks: [], posAccounts: [expect.anything()] },
    },
  });
  // The faults are used up by now, so a second load completes the summary.
  await state().fetchAccountSummary();
  expect(state().accountSummary).toMatchObject({ cash: {}, debt: {}, banks: [{}] });
});

test('an account whose answer names no id comes with the next load', async () => {
  const { tenantId } = await signIn();
  const before = state().accountSummary?.banks;
  // The account is created, but its id can't be read from the response. The store must not show an
  // account that nothing can be booked on, so the list stays as it was until the next load.
  await service.addFault({ tenantId, method: 'POST', kind: 'garbled answer' });
  await state().createBankAccount(SAVINGS);
  expect(state().accountSummary?.banks).toEqual(before);
  await state().fetchAccountSummary();
  expect(last('bank').name).toBe('Savings');
});

test("a bank's history needs its account, and only one of the two loads passes that on", async () => {
  await signIn();
  // The same omission is reported in two ways: `fetchTransactionHistory` resolves and puts the
  // error in the state, while `fetchAllTransactionHistory` rejects.
  await state().fetchTransactionHistory('bank');
  expect(state().error).toBe('Bank history requires an accountId');
  await expect(state().fetchAllTransactionHistory('pos')).rejects.toThrow(
    'POS history requires an accountId',
  );
});
