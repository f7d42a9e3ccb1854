import { isFor } from './audience';

test.each([
  ['attendant', 'sales', 'Sold. Created by: 4', true],
  ['attendant', 'pos', 'Created by: 4.', true],
  ['attendant', 'sales', 'Created by: 42', false],
  ['attendant', 'sales return', 'Returned', false],
  ['attendant', 'service', 'Created by: 42', true],
  ['supervisor', 'sales', 'Created by: 42', true],
  ['supervisor', 'debt', '', false],
  ['manager', 'new notification', '', false],
  ['admin', 'Sales', '', false],
  ['Admin', 'sales', '', false],
])('user 4 as %s, a notification of %s saying "%s": %s', (role, type, message, isSeen) => {
  expect(isFor({ type, message }, role, 4)).toBe(isSeen);
});
