import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { Text } from '../Text';

/** Shown while content is loading. */
export function LoadingView({ text = 'Loading...' }: { text?: string }) {
  const { colors } = useTheme();
  return (
    <View
      style={[styles.fill, { backgroundColor: colors.background }]}
      accessibilityLabel={text}
      role="progressbar"
    >
      <ActivityIndicator size="large" color={colors.primary} />
      <Text>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
