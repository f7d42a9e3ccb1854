import type { GestureResponderEvent } from 'react-native';
import { isMisled, rememberPress } from './spotGuard';

/** A view that a press may move or take away. */
function viewAt(y: number) {
  const view = {
    y,
    textContent: 'Retail',
    isConnected: true,
    contains: (other: unknown) => other === view,
    getBoundingClientRect: () => ({ x: 0, y: view.y }),
  };
  return view;
}

const touch = (target: object, pageY: number) =>
  ({ target, nativeEvent: { pageX: 100, pageY } }) as unknown as GestureResponderEvent;

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

type View = ReturnType<typeof viewAt>;
const move = (view: View) => {
  view.y -= 60;
};
const remove = (view: View) => {
  view.isConnected = false;
};
const nothing = () => undefined;

test.each([
  ['meets what has moved into its place', move, { y: 110, after: 200 }, true],
  ['meets what has replaced it', remove, { y: 110, after: 200 }, true],
  ['lies beside a button that has stayed', nothing, { y: 110, after: 200 }, false],
  ['lies elsewhere', remove, { y: 160, after: 200 }, false],
  ['comes once that could be seen', remove, { y: 110, after: 500 }, false],
])('a second touch that %s', (_case, change, { y, after }, expected) => {
  // The case before is over.
  jest.advanceTimersByTime(1000);
  const pressed = viewAt(100);
  rememberPress(touch(pressed, 105));
  change(pressed);
  jest.advanceTimersByTime(after);
  expect(isMisled(touch(viewAt(100), y))).toBe(expected);
  // A quick hand steps a quantity up as often as it likes, wherever the button has got to.
  expect(isMisled(touch(pressed, y))).toBe(false);
});

test('a second touch on a button that does something else by now', () => {
  jest.advanceTimersByTime(1000);
  const button = viewAt(100);
  rememberPress(touch(button, 105));
  button.textContent = 'Wholesale';
  expect(isMisled(touch(button, 105))).toBe(true);
  jest.advanceTimersByTime(500);
  expect(isMisled(touch(button, 105))).toBe(false);
});
