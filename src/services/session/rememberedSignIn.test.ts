import { forgetPasswordOf, loadSavedCredentials, saveCredentials } from './rememberedSignIn';

test.each([
  ['ada@shop.test', false],
  ['ben@shop.test', true],
])('once %s has changed the password, ada’s is still filled in: %s', async (email, isKept) => {
  const ada = { email: ' Ada@Shop.test', password: 'Former123' };
  await saveCredentials(ada, true);
  await forgetPasswordOf(email);
  expect(await loadSavedCredentials()).toEqual(isKept ? ada : null);
});
