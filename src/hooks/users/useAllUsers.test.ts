import { renderHook, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useAllUsers } from './useAllUsers';

const service = testing(API_CONFIG.BASE_URL);

test('an edit rests on the user who was chosen, though one of a branch has the same id', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'admin');
  await useAuthStore.getState().login(email, password);
  const users = [
    { id: 12, fName: 'Ada', locationType: 'main' },
    { id: 12, fName: 'Ben', locationType: 'sub', locationId: 3 },
  ];
  const body = { users, totalCount: 2 };
  await service.addFault({ email, path: '/all-users', kind: 'refuse', status: 200, body, share: 1 });

  const { result } = renderHook(useAllUsers);
  await waitFor(() => expect(result.current.list.rows).toHaveLength(2));
  const { list, read } = result.current;
  const newest = await Promise.all(list.rows.map(read));
  expect(newest.map((user) => user?.fName)).toEqual(['Ada', 'Ben']);
});
