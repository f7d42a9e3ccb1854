import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/useTheme';
import { useAuthStore } from '@/stores/useAuthStore';
import { Text } from '../ui/Text';

/** The signed-in user's initial in a circle. */
export function UserAvatar({ size }: { size: number }) {
  const { colors } = useTheme();
  const user = useAuthStore((state) => state.user);
  const initial = firstCharacter(user?.fName) ?? firstCharacter(user?.email)?.toUpperCase() ?? 'U';
  return (
    <View
      aria-hidden
      style={[
        styles.circle,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: `${colors.primary}20` },
      ]}
    >
      <Text color="primary" style={[styles.initial, { fontSize: size * 0.45 }]}>
        {initial}
      </Text>
    </View>
  );
}

/** A character may be longer than one unit of a text. */
const firstCharacter = (text = ''): string | undefined => Array.from(text)[0];

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  initial: { fontWeight: '600' },
});
