import { act, renderHook } from '@testing-library/react-native';
import { NOTHING_LOADED } from '@/domain/accounts/loadedAccounts';
import { newSaleEntries } from '@/domain/sales/form/saleEntries';
import { buildSale } from '@/domain/sales/form/salePayload';
import { lineOf, SETTING, tea } from '@/domain/sales/form/testing';
import { readSale } from '@/domain/sales/sale';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { useSaleSubmit } from './useSaleSubmit';

const service = testing(API_CONFIG.BASE_URL);

test('a list loads anew only once the service has had the time to list the new sale', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const { id } = await service.addProduct({ email, name: 'Tea', sellingPrice: 2, stock: [9] });
  const saleItems = [lineOf(tea({}, { id }), 3, { facilityId: business.facilities[0]?.id })];
  const seller = { tenantId: business.tenantId, subLocationId: null, fName: 'Ben', lName: 'Stone' };
  const setting = { ...SETTING, ...NOTHING_LOADED };
  const sale = buildSale({ ...newSaleEntries('sale'), saleItems }, setting, seller, new Date());
  const onBooked = jest.fn();
  const { result } = renderHook(() => useSaleSubmit('sale', onBooked));

  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  await act(() => result.current(sale, false, readSale(sale)));
  expect(onBooked).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1000));
  expect(onBooked).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
