import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { useAuthStore } from '@/stores/session/useAuthStore';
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
