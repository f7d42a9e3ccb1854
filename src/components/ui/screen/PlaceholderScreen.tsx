import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useGoBack } from '@/hooks/ui/useGoBack';
import { useTheme } from '@/hooks/ui/useTheme';
import { Button } from '../Button';
import { Icon } from '../Icon';
import { Text } from '../Text';

/** Holds the place of a screen that isn't there yet. */
export function PlaceholderScreen() {
  const goBack = useGoBack();
  const { colors } = useTheme();
  return (
    <SafeAreaView style={[styles.fill, { backgroundColor: colors.background }]}>
      <Icon name="construct-outline" size={56} color={colors.medium} />
      <Text style={styles.centered}>This part of the app isn't available yet.</Text>
      <Button kind="outline" title="Go Back" onPress={goBack} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  centered: { textAlign: 'center' },
});
