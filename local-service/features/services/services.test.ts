/** @jest-environment node */
import { testShop } from '../../testing/testShop';

test('a service keeps its name, also while it is inactive', async () => {
  const { tests, user, ask } = await testShop('manager');
  const { email } = user;
  const { id } = await tests.addService({ email, name: 'Haircut', price: 9, isActive: false });
  const { id: otherId } = await tests.addService({ email, name: 'Shave', price: 5 });
  // Only the name varies between the requests, so a different status can't come from the price or
  // duration.
  const service = (name: string) => ({ name, price: 9, duration: 30 });
  // The stored name is "Haircut", so this expects a comparison that ignores case and includes
  // inactive services.
  expect(await ask('POST', '/services', service('haircut'))).toMatchObject({
    status: 409,
    body: { message: 'Service name already exists, but is inactive' },
  });
  expect((await ask('PUT', `/services/${otherId}/update`, service('Haircut'))).status).toBe(409);
  // A service may be saved under the name it already has.
  expect((await ask('PUT', `/services/${id}/update`, service('Haircut'))).status).toBe(200);
});
