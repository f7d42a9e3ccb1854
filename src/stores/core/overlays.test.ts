import { holdPresses, useOverlays } from './overlays';

afterEach(() => jest.useRealTimers());

test('each layer that comes or goes holds presses for its full time, and none for longer', () => {
  jest.useFakeTimers();
  const isHeldAfter = (time: number) => {
    jest.advanceTimersByTime(time);
    return useOverlays.getState().isHeld;
  };
  holdPresses(400);
  expect(isHeldAfter(390)).toBe(true);
  // Another one comes just as the first hold ends, and before it is drawn.
  holdPresses(300);
  expect(isHeldAfter(290)).toBe(true);
  expect(isHeldAfter(150)).toBe(false);
  holdPresses(300);
  expect(isHeldAfter(290)).toBe(true);
  expect(isHeldAfter(50)).toBe(false);
});
