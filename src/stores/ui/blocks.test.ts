import { blockForComing, blockForLeaving } from './blocks';
import { useOverlays } from './overlays';
import { rememberPress } from './presses';

const button = {
  textContent: '',
  isConnected: true,
  getBoundingClientRect: () => ({ x: 0, y: 0, height: 44 }),
};

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());
afterEach(() => jest.advanceTimersByTime(1000));

/** How long presses, those on the last spot and keys are blocked, to the nearest 50 milliseconds. */
function blockedFor() {
  const times = { presses: 0, spot: 0, keys: 0 };
  for (let time = 0; time < 1000; time += 50) {
    const { arePressesBlocked, isSpotBlocked, areKeysBlocked } = useOverlays.getState();
    if (arePressesBlocked) times.presses = time + 50;
    if (isSpotBlocked) times.spot = time + 50;
    if (areKeysBlocked) times.keys = time + 50;
    jest.advanceTimersByTime(50);
  }
  return times;
}

/** The press has closed the question at once, but the form only by way of its answer. */
function leaveAfterQuestion() {
  jest.advanceTimersByTime(60);
  blockForLeaving();
}

test.each([
  ['a sheet that was asked for', () => blockForComing(), true, { presses: 200, spot: 0, keys: 300 }],
  ['a menu that is there at once', () => blockForComing(false, 0), true, { presses: 50, spot: 0, keys: 300 }],
  ['a sheet that comes by itself', () => blockForComing(), false, { presses: 400, spot: 0, keys: 300 }],
  ['a question', () => blockForComing(true), true, { presses: 400, spot: 0, keys: 400 }],
  ['a sheet that was closed', () => blockForLeaving(), true, { presses: 0, spot: 0, keys: 400 }],
  ['a form after "Discard"', leaveAfterQuestion, true, { presses: 0, spot: 0, keys: 400 }],
  ['a sheet that closes itself', () => blockForLeaving(), false, { presses: 400, spot: 0, keys: 400 }],
  ['a form that was sent', () => blockForLeaving(true), false, { presses: 0, spot: 400, keys: 400 }],
])('how long %s blocks what is pressed', (_case, change, isAskedFor, expected) => {
  if (isAskedFor) rememberPress(button, { x: 0, y: 0 });
  change();
  expect(blockedFor()).toEqual(expected);
});

test('of several layers that come and go each has its full time', () => {
  blockForLeaving();
  jest.advanceTimersByTime(390);
  // Before the first block has ended.
  blockForLeaving();
  jest.advanceTimersByTime(390);
  expect(useOverlays.getState().arePressesBlocked).toBe(true);
  jest.advanceTimersByTime(50);
  expect(useOverlays.getState().arePressesBlocked).toBe(false);
});
