import { keepReceived } from '@/domain/received';
import { ServiceError } from '@/utils/failures/failures';
import { CHANGED_TEXT, ifKnown, lookFirst, stillListed } from './lookFirst';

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

test('what a change can do without holds it up for five seconds at most', async () => {
  jest.useFakeTimers();
  const known = ifKnown(new Promise(() => undefined));
  await jest.advanceTimersByTimeAsync(5000);
  expect(await known).toBeNull();
  jest.useRealTimers();
});
