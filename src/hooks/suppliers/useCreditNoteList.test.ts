import { act, renderHook, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCreditNoteList } from './useCreditNoteList';

const service = testing(API_CONFIG.BASE_URL);

test('a status filter finds its notes behind pages that hold none', async () => {
  const business = await service.createBusiness({ products: 0 });
  const user = userOf(business, 'admin');
  const ask = await service.as(user);
  const tenant = `/api/tenants/${business.tenantId}`;
  const supplierId = (await ask('GET', `${tenant}/suppliers`)).body.data[0].id;
  // Newest first, the pages hold 0, 0, 8, 10 and 3 cancelled notes.
  for (let number = 1; number <= 43; number += 1) {
    const { body } = await ask('POST', `${tenant}/credit-notes`, { supplierId, totalAmount: number });
    if (number <= 21)
      await ask('PATCH', `${tenant}/credit-notes/${body.data.id}/status`, { status: 'cancelled' });
  }
  await useAuthStore.getState().login(user.email, user.password);

  const { result } = renderHook(() => useCreditNoteList('cancelled'));
  await waitFor(() => expect(result.current.rows).toHaveLength(18));
  expect(result.current).toMatchObject({ hasMore: true, summary: 43 });

  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.rows).toHaveLength(21));
  expect(result.current.hasMore).toBe(false);
});
