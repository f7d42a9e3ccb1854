import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/ui/IconButton';
import { Text } from '@/components/ui/Text';
import { useSideMenu } from '@/hooks/ui/useSideMenu';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { typography } from '@/theme/typography';

/** The header above each tab's screen. */
export function TabHeader({ title, right }: { title: string; right: ReactNode }) {
  const { colors } = useTheme();
  const { openMenu } = useSideMenu();
  const isWide = useWideWindow();
  const insets = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.header,
        {
          backgroundColor: colors.background,
          borderBottomColor: colors.border,
          paddingTop: insets.top,
          // In wide windows, the side menu is between the edge and the header.
          paddingLeft: 8 + (isWide ? 0 : insets.left),
          paddingRight: 12 + insets.right,
        },
      ]}
    >
      <IconButton icon="menu-outline" label="Open menu" onPress={openMenu} />
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {right}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, borderBottomWidth: 1 },
  title: {
    flex: 1,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.semibold,
    lineHeight: 60,
  },
});
