import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { passwordStrength } from '@/domain/session/credentials';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import { timing } from '@/platform/motion';
import type { Accent } from '@/theme/accents';

const ORANGE = '#ffa500';

/** A bar and a word for how many of the password rules are met. */
export function PasswordStrength({ password }: { password: string }) {
  const { colors } = useTheme();
  const score = passwordStrength(password);
  const [strength] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // The native driver can animate neither widths in percent nor colours.
    timing(strength, { toValue: score, duration: 300, useNativeDriver: false }).start();
  }, [score, strength]);

  const [word, accent]: [string, Accent] =
    score === 100
      ? ['Strong', 'success']
      : score === 75
        ? ['Good', ORANGE]
        : score === 50
          ? ['Fair', 'warning']
          : ['Weak', 'danger'];
  const { ink } = useAccent(accent);
  const width = strength.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] });
  const backgroundColor = strength.interpolate({
    inputRange: [0, 33, 66, 100],
    outputRange: [colors.danger, colors.warning, ORANGE, colors.success],
  });
  return (
    <View style={styles.meter}>
      <View style={[styles.bar, { backgroundColor: colors.border }]}>
        <Animated.View style={[styles.bar, { width, backgroundColor }]} />
      </View>
      <Text preset="caption" style={{ color: ink }}>
        {word} Password
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  meter: { gap: 4, marginTop: 8 },
  bar: { height: 4, borderRadius: 2 },
});
