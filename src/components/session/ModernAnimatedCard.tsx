import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { spring, timing } from '@/platform/motion';

/** A rounded card that fades and scales in after a delay. It can be used before it is visible. */
export function ModernAnimatedCard({ children, delay = 0 }: { children: ReactNode; delay?: number }) {
  const { colors } = useTheme();
  const [opacity] = useState(() => new Animated.Value(0));
  const [scale] = useState(() => new Animated.Value(0.95));
  const [appearedAt] = useState(() => Date.now());

  useEffect(() => {
    const timer = setTimeout(
      () => {
        Animated.parallel([
          timing(opacity, { toValue: 1, duration: 600 }),
          spring(scale, {
            toValue: 1,
            damping: 15,
            stiffness: 100,
          }),
        ]).start();
        // The time needed for rendering is part of the delay.
      },
      delay - (Date.now() - appearedAt),
    );
    return () => clearTimeout(timer);
  }, [delay, appearedAt, opacity, scale]);

  return (
    <Animated.View style={[styles.place, { opacity, transform: [{ scale }] }]}>
      <View
        style={[
          styles.card,
          { backgroundColor: colors.cardBg, borderColor: colors.primary, shadowColor: colors.black },
        ]}
      >
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { width: '100%', maxWidth: 500, alignSelf: 'center' },
  card: {
    borderRadius: 48,
    borderWidth: 2,
    padding: 32,
    overflow: 'hidden',
    shadowOpacity: 0.1,
    shadowRadius: 20,
    shadowOffset: { width: 0, height: 10 },
    elevation: 10,
  },
});
