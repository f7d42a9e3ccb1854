import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { initialOf } from '@/domain/shared/people';
import { useTheme } from '@/hooks/ui/useTheme';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** A user's letters in a circle: the signed-in user's first one unless given. */
export function Avatar({ size, letters }: { size: number; letters?: string }) {
  const { colors } = useTheme();
  const user = useAuthStore((state) => state.user);
  return (
    <View
      style={[
        styles.circle,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: `${colors.primary}20` },
      ]}
    >
      <Text color="primary" style={[styles.letter, { fontSize: size * (letters?.[1] ? 0.36 : 0.45) }]}>
        {letters ?? initialOf(user)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  letter: { fontWeight: '700' },
});
