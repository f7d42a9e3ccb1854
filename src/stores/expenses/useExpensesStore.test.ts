/*
 * Runs the expenses store against a local service, from signing in to reading back what was
 * written. A new business is made for each sign-in, so entries of one test don't count in
 * another's totals, although the store itself is shared. The tests cover both kinds of location,
 * separate paging of the two lists, a failing reload and a blank tenant.
 */
import { waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useExpensesStore } from './useExpensesStore';

const service = testing(API_CONFIG.BASE_URL);
/**
 * Called again for each read, because `getState` returns the state of that moment and a kept
 * result wouldn't show later changes.
 */
const state = useExpensesStore.getState;
const FUEL = 'Fuel / Oil';

/**
 * `at` holds the tenant and the location in the order the store's actions take them, so it can be
 * spread into each call. At the main location its second item is null.
 */
async function signIn(where: 'main' | 'branch' = 'main') {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, subLocationId } = userOf(business, 'manager', where);
  await useAuthStore.getState().login(email, password);
  return { email, at: [business.tenantId, subLocationId ?? null] as const };
}

test.each(['main', 'branch'] as const)(
  'at the %s location, types and entries are kept and read back',
  async (where) => {
    const { at } = await signIn(where);
    const typeId = await state().createExpenseType('Petrol', '', ...at);
    // Created and deleted at once, so that the single-item match below also proves the deletion:
    // `toMatchObject` requires arrays of equal length.
    await state().deleteExpenseType(await state().createExpenseType('Spare', '', ...at), ...at);
    await state().updateExpenseType(typeId, FUEL, 'Van', ...at);
    expect(state().expenseTypes).toMatchObject([{ id: typeId, name: FUEL, description: 'Van' }]);

    const entry = {
      expenseType: FUEL,
      expenseTypeId: typeId,
      description: 'Full tank',
      paymentType: 'cash withdrawal',
      amount: 12.5,
      createdBy: 'Ama',
    };
    const id = await state().createExpenseEntry(
      { ...entry, date: '', tenantId: at[0], subLocationId: at[1] ?? undefined },
      ...at,
    );
    // Creating an entry reloads nothing, so the state is filled here. The calls can run side by
    // side because their results go to different fields.
    await Promise.all([
      state().fetchAllExpenses(...at),
      state().fetchExpensesByType(FUEL, ...at),
      state().fetchExpenseById(id, ...at),
      state().fetchExpenseSummary(...at, { startDate: '2020-01-01' }),
      state().fetchExpenseChartData(...at),
    ]);
    // The `fetch…` actions don't reject, so a failed load would show here, as an `error` other
    // than null.
    expect(state()).toMatchObject({
      error: null,
      expenses: [{ id }],
      expenseEntries: [{ id }],
      currentExpense: { id, amount: 12.5, accountNumber: undefined },
      expenseSummary: {
        periodTotal: 12.5,
        entryCountByType: { [FUEL]: 1 },
        period: { startDate: '2020-01-01' },
      },
      expenseChartData: { labels: [FUEL], datasets: [{ data: [12.5] }] },
    });
    expect(await ExpensesService.getPeriodExpenseSummary(...at)).toMatchObject({
      periodByType: { [FUEL]: 12.5 },
    });
    expect(JSON.stringify(await ExpensesService.getExpenseReport(...at))).toContain('Full tank');
    expect(await ExpensesService.getExpenseById('unknown', ...at)).toBeNull();
  },
);

test('each list is paged by its own figures', async () => {
  const { email, at } = await signIn();
  await service.recordExpenses(
    email,
    ['Rent', FUEL, FUEL].map((type) => ({ type, amount: 1 })),
  );
  await state().fetchAllExpenses(...at, 1, 2);
  await state().fetchExpensesByType('Rent', ...at);
  // Page 1 with a limit of 2 gave two of the three entries; appending page 2 adds the third. The
  // list for 'Rent', opened in between, keeps its own total of 1.
  await state().fetchAllExpenses(...at, 2, 2, {}, true);
  expect([state().expenses.length, state().expenseList.total, state().historyList.total]).toEqual([3, 3, 1]);
});

test('a type that was created is there at the service’s answer, also when the types can’t be loaded after it', async () => {
  const { at } = await signIn();
  await service.addFault({
    tenantId: at[0],
    path: '/expenses/types',
    kind: 'refuse',
    status: 403,
    body: { message: 'Not now' },
  });
  const id = await state().createExpenseType('Rent', '', ...at);
  // `createExpenseType` resolves before its reload has ended, hence `loading` with the new type
  // already in place.
  expect(state()).toMatchObject({ loading: true, expenseTypes: [{ id, name: 'Rent' }] });
  await waitFor(() => expect(state().error).toBe('Not now'));
  // The failed reload leaves the types as they were.
  expect(state().expenseTypes).toMatchObject([{ id }]);
});

// An empty tenant ID is reported in two ways: a load puts the error in the state and resolves,
// while a change rejects.
test('without a business nothing is asked', async () => {
  await state().fetchExpenseTypes('');
  expect(state().error).toBe('Tenant ID is required');
  await expect(state().deleteExpenseType('1', '')).rejects.toThrow('Tenant ID is required');
});
