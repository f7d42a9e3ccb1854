import { SECOND_PRESSES } from '@/testing/secondPresses';
import { hitsUnseen, rememberPress } from './presses';

/** A view as phones report it. */
function viewAt(y: number) {
  const view = {
    y,
    textContent: 'Retail',
    isConnected: true,
    getBoundingClientRect: () => ({ x: 0, y: view.y, height: 44 }),
  };
  return view;
}

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

test.each(SECOND_PRESSES)('a second press $name', ({ change, y, meets, after, counts }) => {
  // The previous case is over.
  jest.advanceTimersByTime(1000);
  const views = { first: viewAt(100), other: viewAt(144) };
  const picture = { parentElement: views.first, getBoundingClientRect: () => ({ height: 20 }) };
  rememberPress(picture, { x: 50, y: 140 });
  if (change === 'move') views.first.y -= 20;
  if (change === 'go') views.first.isConnected = false;
  if (change === 'rename') views.first.textContent = 'Wholesale';
  jest.advanceTimersByTime(after);
  expect(hitsUnseen(views[meets], { x: 50, y })).toBe(!counts);
});
