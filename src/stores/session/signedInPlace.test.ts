import { API_CONFIG } from '@/services/core/addresses/endpoints';
import type { Place } from '@/services/core/place';
import { testing, userOf } from '../../../local-service/testing/testing';
import { atOwnPlace } from './signedInPlace';
import { useAuthStore } from './useAuthStore';

const service = testing(API_CONFIG.BASE_URL);

test('an operation that is made once follows who is signed in, and no answer comes to the next user', async () => {
  let answer = () => {};
  const whereAmI = atOwnPlace(
    (tenantId, subLocationId) =>
      new Promise<Place>((resolve) => {
        answer = () => resolve({ tenantId, subLocationId });
      }),
  );
  await expect(whereAmI()).rejects.toThrow('User not authenticated');

  const business = await service.createBusiness({ products: 0 });
  const { tenantId } = business;
  const signIn = (where: 'main' | 'branch') => {
    const { email, password } = userOf(business, 'manager', where);
    return useAuthStore.getState().login(email, password);
  };

  await signIn('main');
  const told = jest.fn();
  whereAmI().then(told, told);
  const answerFormer = answer;

  await signIn('branch');
  const { subLocationId } = userOf(business, 'manager', 'branch');
  const asked = whereAmI();
  answerFormer();
  answer();
  await expect(asked).resolves.toEqual({ tenantId, subLocationId });
  expect(told).not.toHaveBeenCalled();
});
