import { renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { presentTypeName, useExpenses } from './useExpenses';

const service = testing(API_CONFIG.BASE_URL);

test('an expense goes under the present name of its type', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const { result, unmount } = renderHook(() => useExpenses());
  unmount();
  const { createExpenseType, updateExpenseType, createExpenseEntry } = result.current;
  await createExpenseType('Rent', '');
  const [type] = await ExpensesService.getExpenseTypes(business.tenantId);
  if (!type) throw new Error('The type is missing');
  const entry = {
    tenantId: business.tenantId,
    expenseTypeId: type.id,
    expenseType: type.name,
    description: 'March',
    amount: 5,
    paymentType: 'cash withdrawal',
    date: new Date().toISOString(),
    createdBy: 'Ann',
  };
  await updateExpenseType(type.id, 'Lease', '');
  await createExpenseEntry({ ...entry, expenseType: await presentTypeName(entry) });
  const { data } = await ExpensesService.getExpensesByType(business.tenantId, 'Lease');
  expect(data).toMatchObject([{ description: 'March' }]);
  expect(await presentTypeName({ ...entry, expenseTypeId: 'unknown' })).toBe('Rent');
});
