import { keepReceived } from '@/domain/received';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { ServiceError } from '@/utils/failures/failures';
import { endSessionScope } from '@/utils/sessionScope';
import { readRecord } from '@/utils/values/records';
import { testing, userOf } from '../../../local-service/testing/testing';
import { API_CONFIG } from './addresses/endpoints';
import { read as readPath } from './client';
import { readPage } from './listPage';
import { CHANGED_TEXT, ifKnown, lookFirst, newestOf, stillListed } from './lookFirst';

interface Debt {
  id: string;
  due: number;
}
const shown: Debt = { id: 'a', due: 50 };
const answered = (received: object) => async () => keepReceived(received, { id: 'a', due: 0, ...received });
const failing = (...failure: ConstructorParameters<typeof ServiceError>) => {
  return () => Promise.reject(new ServiceError(...failure));
};
const lost = failing('No connection', 'server_unreachable');

test.each<[string, (() => Promise<Debt | null>)[], string | undefined, number]>([
  ['the same figures', [answered({ id: 'a', due: 50 })], undefined, 1],
  ['other figures', [answered({ id: 'a', due: 20 })], CHANGED_TEXT, 1],
  ['an answer without the figure', [answered({ id: 'a' })], undefined, 1],
  ['an answer without the record', [async () => null], undefined, 1],
  ['a record that its whole list lacks', [async () => stillListed<Debt>(undefined)], 'no longer exists', 1],
  ['a refusal', [failing('Internal server error', 'http_error', 500)], undefined, 1],
  ['a connection lost once', [lost, answered({ id: 'a', due: 50 })], undefined, 2],
  ['a lost connection', [lost, lost], 'No connection. Nothing was changed.', 2],
  ['a timeout', [failing('Too slow', 'timeout')], 'Too slow. Nothing was changed.', 1],
])('before a booking, %s', async (_answer, answers, problem, reads) => {
  const read = jest.fn();
  for (const answer of answers) read.mockImplementationOnce(answer);
  const looking = lookFirst({ shown, read, figures: ({ due }) => [due] });
  if (problem) await expect(looking).rejects.toThrow(problem);
  else expect(await looking).toMatchObject(shown);
  expect(read).toHaveBeenCalledTimes(reads);
});

async function openCustomers() {
  const service = testing(API_CONFIG.BASE_URL);
  const business = await service.createBusiness({ branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const path = `/api/tenants/${business.tenantId}/customers`;
  const refuse = (status: number, body?: unknown) =>
    service.addFault({ email, path, kind: 'refuse', status, body, share: 1 });
  return { path, refuse };
}

test('a refusal lets a booking pass only while the service has answered nothing there in this session', async () => {
  const { path, refuse } = await openCustomers();
  let page = 0;
  function look() {
    page += 1;
    const read = () => readPath<Debt>(path, { query: { page }, fallback: 'No customers' });
    return lookFirst({ shown, read, figures: () => [] });
  }
  const stopRefusing = await refuse(403);
  expect(await look()).toBe(shown);
  expect(await look()).toBe(shown);
  await stopRefusing();
  await look();
  await refuse(500);
  await expect(look()).rejects.toMatchObject({
    message: 'No customers (HTTP 500). Nothing was changed.',
    outcome: 'notSent',
  });
  endSessionScope();
  expect(await look()).toBe(shown);
});

test('a list called "not found" while it was empty counts as answered, an error in its place as a refusal', async () => {
  const { path, refuse } = await openCustomers();
  const read = () => readPage(path, { fallback: 'No list' }, readRecord);
  const look = () => lookFirst<unknown>({ shown, read, figures: () => [] });
  let stopRefusing = await refuse(200, { error: 'Out of order' });
  expect(await look()).toBe(shown);
  await stopRefusing();
  stopRefusing = await refuse(404, { message: 'There are no customers' });
  await look();
  await stopRefusing();
  stopRefusing = await refuse(500);
  await expect(look()).rejects.toThrow('No list (HTTP 500). Nothing was changed.');
  await stopRefusing();
  await refuse(200, { error: 'Out of order' });
  await expect(look()).rejects.toThrow('Out of order. Nothing was changed.');
});

test('what a change can do without holds it up for five seconds at most', async () => {
  jest.useFakeTimers();
  const known = ifKnown(new Promise(() => undefined));
  await jest.advanceTimersByTimeAsync(5000);
  expect(await known).toBeNull();
  jest.useRealTimers();
});

describe('the newest versions of many records', () => {
  const lines = Array.from({ length: 40 }, (_, place): Debt => ({ id: `${place}`, due: 50 }));
  beforeEach(() => void jest.useFakeTimers());
  afterEach(() => void jest.useRealTimers());

  test('are all read on a slow line, which has room for one request at a time', async () => {
    let line = Promise.resolve();
    const read = async (one: Debt) => {
      line = line.then(() => new Promise((resolve) => setTimeout(resolve, 300)));
      await line;
      return { ...one, due: 20 };
    };
    const reading = newestOf(lines, read);
    await jest.advanceTimersByTimeAsync(40 * 300);
    expect((await reading).map(({ due }) => due)).toEqual(lines.map(() => 20));
  });

  test('are read on after connections that were broken', async () => {
    let broken = 6;
    const read = async (one: Debt) => (broken-- > 0 ? lost() : { ...one, due: 20 });
    expect((await newestOf(lines, read)).at(-1)).toEqual({ id: '39', due: 20 });
  });

  test('hold a change up for five seconds on a dead line', async () => {
    const reading = newestOf(lines, () => new Promise(() => undefined));
    await jest.advanceTimersByTimeAsync(5000);
    expect(await reading).toEqual(lines);
  });
});
