import type { Role } from '../features/session/records';
import type { Method } from '../http/request';
import { testing, userOf } from './testing';

/** For the service's own tests: a new shop with money but no products, and a signed-in user. */
export async function testShop(role: Role, where: 'main' | 'branch' = 'main') {
  const tests = testing(process.env.EXPO_PUBLIC_SERVICE_URL ?? '');
  const shop = await tests.createBusiness({ products: 0 });
  const user = userOf(shop, role, where);
  const send = await tests.as(user);
  const tenant = `/api/tenants/${shop.tenantId}`;
  const branch = user.subLocationId ? `/sub-location/${user.subLocationId}` : '';

  /** Sends a request to the usual path of the user's place. */
  const ask = (method: Method, tail: string, body?: unknown) => send(method, tenant + branch + tail, body);
  const firstBank = async () => (await ask('GET', '/banks/accountNumbers')).body.accountNumbers[0];

  async function balances(): Promise<{ cash: number; bank: number }> {
    const { body: cash } = await send('GET', branch ? `${tenant}/cash-account${branch}` : `${tenant}/cash`);
    return { cash: cash.balance, bank: (await firstBank()).balance };
  }
  const bank: { id: string; name: string; accountNumber: string } = await firstBank();
  return { tests, shop, user, ask, send, balances, bank };
}
