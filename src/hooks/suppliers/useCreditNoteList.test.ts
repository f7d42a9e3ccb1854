import { renderHook, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCreditNoteList } from './useCreditNoteList';

const service = testing(API_CONFIG.BASE_URL);

test('a status filter finds all its notes, however far back they stand', async () => {
  const business = await service.createBusiness({ products: 0 });
  const user = userOf(business, 'admin');
  const ask = await service.as(user);
  const tenant = `/api/tenants/${business.tenantId}`;
  const supplierId = (await ask('GET', `${tenant}/suppliers`)).body.data[0].id;
  for (let number = 1; number <= 43; number += 1) {
    const { body } = await ask('POST', `${tenant}/credit-notes`, { supplierId, totalAmount: number });
    if (number <= 21)
      await ask('PATCH', `${tenant}/credit-notes/${body.data.id}/status`, { status: 'cancelled' });
  }
  await useAuthStore.getState().login(user.email, user.password);

  const { result } = renderHook(() => useCreditNoteList('cancelled'));
  await waitFor(() => expect(result.current.rows).toHaveLength(21));
  expect(result.current).toMatchObject({
    hasMore: false,
    total: 21,
    summary: 43,
    narrowedBy: { status: 'cancelled' },
  });
});
