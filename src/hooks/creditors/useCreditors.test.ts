import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCreditors } from './useCreditors';

const service = testing(API_CONFIG.BASE_URL);

test("a branch user's credit is booked at the branch, and counts once in what the customer owes", async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 1 }), 'manager', 'branch');
  await useAuthStore.getState().login(email, password);
  const { id: customerId } = await service.addCustomer({ email });
  const { totalAmount } = await service.recordSale({ email, customerId, paymentType: 'debt deposit' });
  const { result } = renderHook(useCreditors);

  const texts = { reason: 'Party', referenceNumber: 'ADJ-1', adjustedBy: 'Ama Owusu', notes: '' };
  await act(() =>
    result.current.createManualAdjustment({ customerId, adjustmentType: 'add', amount: 30, ...texts }),
  );
  expect(result.current.getTotalManualAdjustments()).toBe(30);
  expect(result.current.getCustomerTotalOutstanding(customerId)).toBe(30);

  // The list also includes manual credit.
  await act(() => result.current.fetchCreditors());
  expect(result.current.getCustomerTotalOutstanding(customerId)).toBeCloseTo(30 + totalAmount);
});
