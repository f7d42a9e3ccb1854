import { isTabSwipe, tabAfterSwipe } from './tabs';

const LEFT = { dx: -70, vx: 0 };
const RIGHT = { dx: 70, vx: 0 };

test.each([
  ['a long drag', 'admin', 'sales-hub', LEFT, 'products'],
  ['a long drag back', 'admin', 'sales-hub', RIGHT, 'home'],
  ['a flick', 'admin', 'sales-hub', { dx: -40, vx: -0.6 }, 'products'],
  ['a short, slow drag', 'admin', 'sales-hub', { dx: -50, vx: -0.3 }, undefined],
  ['beyond the last tab', 'admin', 'settings', LEFT, undefined],
  ['before the first tab', 'admin', 'home', RIGHT, undefined],
  ['past a tab that the role lacks', 'somebody else', 'sales-hub', LEFT, 'settings'],
  ['on a tab that the role lacks', 'somebody else', 'products', LEFT, undefined],
])('a swipe leads to the neighbour: %s', (_case, role, current, drag, expected) => {
  expect(tabAfterSwipe(role, current, drag)?.name).toBe(expected);
});

test.each([
  [{ dx: 30, dy: 15 }, true],
  [{ dx: -70, dy: 36 }, false],
  [{ dx: 29, dy: 0 }, false],
])('only a clearly sideways drag is a swipe: %j %s', (drag, expected) => {
  expect(isTabSwipe(drag)).toBe(expected);
});
