import { AccessibilityInfo, Animated } from 'react-native';
import { ENDS_IN_SIGHT, spring, timing } from './motion';

const [[, setReduced] = []] = jest.mocked(AccessibilityInfo.addEventListener).mock.calls;

test.each([
  ['at once for whoever has asked for less motion', true, 1],
  ['by and by for all others', false, 0],
])('a value moves %s', (_whom, isReduced, expected) => {
  setReduced?.(isReduced as never);
  for (const move of [spring, timing]) {
    const value = new Animated.Value(0);
    let seen = 0;
    value.addListener((moved) => {
      seen = moved.value;
    });
    const moving = move(value, { toValue: 1, useNativeDriver: false });
    moving.start();
    expect(Math.round(seen)).toBe(expected);
    moving.stop();
  }
});

test('the buttons of a panel that slides in take presses before half a second is over', () => {
  jest.useFakeTimers();
  const hasEnded = jest.fn();
  const menu = { toValue: 0, tension: 65, friction: 11, ...ENDS_IN_SIGHT, useNativeDriver: false };
  spring(new Animated.Value(-390), menu).start(hasEnded);
  jest.advanceTimersByTime(450);
  expect(hasEnded).toHaveBeenCalled();
});
