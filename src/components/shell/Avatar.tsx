import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/useTheme';
import { useAuthStore } from '@/stores/useAuthStore';
import { Text } from '../ui/Text';
import { initialOf } from './userTexts';

/** The signed-in user's letter in a circle. */
export function Avatar({ size }: { size: number }) {
  const { colors } = useTheme();
  const user = useAuthStore((state) => state.user);
  return (
    <View
      style={[
        styles.circle,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: `${colors.primary}20` },
      ]}
    >
      <Text color="primary" style={[styles.letter, { fontSize: size * 0.45 }]}>
        {initialOf(user)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  letter: { fontWeight: '700' },
});
