import type { Drag } from '@/hooks/ui/useDrag';
import { followed, isSwipe, stepAfter } from './tabSwipe';

const drag = (some: Partial<Drag>): Drag => ({ x0: 200, dx: 0, dy: 0, vx: 0, ...some });

test.each([
  [{ dx: -16 }, true],
  [{ dx: 15 }, false],
  [{ dx: 30, dy: 20 }, false],
  [{ dx: 100, x0: 10 }, false],
])('%j is a swipe: %s', (some, expected) => {
  expect(isSwipe(drag(some))).toBe(expected);
});

test.each([
  [0, { dx: -100 }, -100, 1],
  [0, { dx: 100 }, 30, 0],
  [1, { dx: 60 }, 60, 0],
  [1, { dx: 20, vx: 0.6 }, 20, -1],
  [2, { dx: -100, vx: -1 }, -30, 0],
])('on tab %i of three, %j moves the content by %i and the tab by %i', (index, some, offset, step) => {
  expect(followed(drag(some), { index, count: 3 })).toBe(offset);
  expect(stepAfter(drag(some), { index, count: 3 }, 80)).toBe(step);
});
