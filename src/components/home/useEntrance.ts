import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { spring } from '@/platform/motion';

/** Springs from 0 to 1 on mount. */
export function useEntrance(): Animated.Value {
  const [growth] = useState(() => new Animated.Value(0));
  useEffect(() => {
    spring(growth, { toValue: 1, tension: 50, friction: 7 }).start();
  }, [growth]);
  return growth;
}
