import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { initialOf } from '@/domain/shared/people';
import { useAccent } from '@/hooks/ui/useAccent';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** Initials in a circle, by default the signed-in user's first letter. */
export function Avatar({ size, letters }: { size: number; letters?: string }) {
  const { ink, ground } = useAccent('primary');
  const user = useAuthStore((state) => state.user);
  return (
    <View
      aria-hidden
      style={[styles.circle, { width: size, height: size, borderRadius: size / 2, backgroundColor: ground }]}
    >
      <Text style={[styles.letter, { color: ink, fontSize: size * (letters?.[1] ? 0.36 : 0.45) }]}>
        {letters ?? initialOf(user)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  letter: { fontWeight: '700' },
});
