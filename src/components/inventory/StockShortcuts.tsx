import type { Href } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { Grid } from '@/components/ui/cards/Grid';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useFittingColumns } from '@/hooks/ui/useFittingColumns';
import { useOpenRoute } from '@/hooks/ui/useOpenRoute';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { IconName } from '@/theme/icons';

const SHORTCUTS: [title: string, description: string, icon: IconName, route: Href][] = [
  ['Product Catalog', 'Product management and categorization', 'cube-outline', '/(tabs)/products'],
  [
    'Stock Adjustments',
    'Increase or decrease stock levels',
    'options-outline',
    '/(screens)/inventory/stock-adjustments',
  ],
  [
    'Stock Transfers',
    'Transfer stock between facilities',
    'swap-horizontal-outline',
    '/(screens)/inventory/facilities',
  ],
  ['Damages & Expiry', 'Record damaged or expired products', 'trash-outline', '/(screens)/inventory/damages'],
  ['Promotions', 'Manage promotional items', 'gift-outline', '/(screens)/inventory/promotions'],
  ['Low Stock Alerts', 'Manage low stock alerts', 'warning-outline', '/(screens)/inventory/low-stock'],
];

/** Smaller than the cards of a hub, to leave room for the stock list. */
export function StockShortcuts() {
  const openRoute = useOpenRoute();
  const { colors } = useTheme();
  const isWide = useWideWindow();
  // On phones with large fonts, stacked cards would push the list out of view.
  const isOneLine = useFittingColumns(2) < 2 && !isWide;
  const cards = SHORTCUTS.map(([title, description, icon, route]) => (
    <Card key={title} onPress={() => openRoute(route)} style={styles.card}>
      <View style={styles.top}>
        <Icon name={icon} size={16} color={colors.primary} />
        <Text preset="bodySmall" style={styles.title}>
          {title}
        </Text>
      </View>
      {!isOneLine && (
        <Text preset="caption" color="medium">
          {description}
        </Text>
      )}
    </Card>
  ));
  return isOneLine ? (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={styles.titles}
    >
      {cards}
    </ScrollView>
  ) : (
    <Grid columns={2} wideColumns={3}>
      {cards}
    </Grid>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, gap: 4, minHeight: 44, padding: 8, borderRadius: 12 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flexShrink: 1, fontSize: 13 },
  // Extends to the window's edges, beyond the screen's padding.
  line: { flexGrow: 0, marginHorizontal: -16 },
  titles: { gap: 8, paddingHorizontal: 16 },
});
