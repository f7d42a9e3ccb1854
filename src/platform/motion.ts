import { AccessibilityInfo, Animated, Platform } from 'react-native';

/** Phones run animations on the native thread. Browsers can't, and log a warning when asked to. */
export const HAS_NATIVE_DRIVER = Platform.OS !== 'web';

let isReduced = false;
const setReduced = (reduced: boolean) => {
  isReduced = reduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(setReduced);
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

type Motion<Config> = Omit<Config, 'toValue' | 'useNativeDriver'> & {
  toValue: number;
  useNativeDriver?: boolean;
};

/** `Animated.timing`, but without the movement if the system is set to reduce motion. */
export function timing(value: Animated.Value, config: Motion<Animated.TimingAnimationConfig>) {
  const time = isReduced && { duration: 0, delay: 0 };
  return Animated.timing(value, { useNativeDriver: HAS_NATIVE_DRIVER, ...config, ...time });
}

/**
 * For springs that move buttons by whole points. Phones ignore presses on them until the spring has ended, by
 * default half a second after the eye has seen it end.
 */
export const ENDS_IN_SIGHT = { restDisplacementThreshold: 1, restSpeedThreshold: 20 };

/** `Animated.spring`, likewise. */
export function spring(value: Animated.Value, config: Motion<Animated.SpringAnimationConfig>) {
  if (isReduced) return timing(value, config);
  return Animated.spring(value, { useNativeDriver: HAS_NATIVE_DRIVER, ...config });
}
