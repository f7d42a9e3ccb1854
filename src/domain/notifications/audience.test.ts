/*
 * Checks who may see a notification and whether a notice comes from another business or branch.
 */
import { isFor, isFromElsewhere } from './audience';

// An attendant's id must match whole: user 4 is found in "Created by: 4." but not in "Created by:
// 42". For 'service', which isn't a sales type, the creator doesn't matter.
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

// A null or missing id counts as unknown, not as different.
test.each([
  [{ tenantId: 7, subLocationId: '2' }, false],
  [{ tenantId: '7', subLocationId: null }, false],
  [{}, false],
  [{ tenantId: 8 }, true],
  [{ subLocationId: 3 }, true],
])('a notice of %j comes from elsewhere to branch 2 of business 7: %s', (notice, isSo) => {
  expect(isFromElsewhere(notice, { tenantId: '7', subLocationId: 2 })).toBe(isSo);
});
