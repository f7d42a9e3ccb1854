import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { createStyles } from '@/theme/createStyles';

/** A sample of the app in the current colours. Nothing in it can be pressed. */
export function ThemePreview() {
  const { colors } = useTheme();
  const common = createStyles(colors);
  const filled = { backgroundColor: useControlColors().primary };
  return (
    <View style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
      <View style={[styles.bar, filled]}>
        <Text preset="button" color="primaryContrast">
          Sample Header
        </Text>
      </View>
      <View style={styles.content}>
        <View style={[common.badge, { backgroundColor: `${colors.success}20` }]}>
          <Text preset="caption" color="success" style={styles.badgeText}>
            Success
          </Text>
        </View>
        <Text preset="bodySmall">This is how your theme will look</Text>
        <View style={styles.buttons}>
          <View style={[common.button, styles.button, filled]}>
            <Text preset="button" color="primaryContrast">
              Primary
            </Text>
          </View>
          <View style={[common.buttonOutline, styles.button]}>
            <Text preset="button" color="primary">
              Outline
            </Text>
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  bar: { paddingHorizontal: 16, paddingVertical: 12 },
  content: { padding: 16, gap: 12 },
  badgeText: { fontWeight: '600' },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1, paddingVertical: 12, paddingHorizontal: 8 },
});
