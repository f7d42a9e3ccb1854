import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';

/** Leads from the details to the product in the products tab. */
export function ViewProductBar({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.bar,
        { backgroundColor: pressed ? colors.primaryShade : colors.primary },
      ]}
    >
      <Icon name="cube-outline" size={20} color={colors.primaryContrast} />
      <Text preset="button" color="primaryContrast" style={styles.barText}>
        View Product Page
      </Text>
      <Icon name="chevron-forward" size={20} color={colors.primaryContrast} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexBasis: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 12,
  },
  barText: { flex: 1 },
});
