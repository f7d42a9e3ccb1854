import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { LoadingView } from '@/components/ui/screen/LoadingView';
import { FailureView } from '@/components/ui/screen/NetworkError';
import { ScrollingContent } from '@/components/ui/screen/ScrollingContent';
import { Text } from '@/components/ui/Text';
import type { LowQuantityProduct } from '@/domain/notifications/notification';
import { useNotifications } from '@/hooks/notifications/useNotifications';

const CRITICAL_STOCK = 2;

interface LowStockListProps {
  products: LowQuantityProduct[];
  /** Whether there was a response yet, and how to reload. */
  load: { hasAnswer: boolean; isLoading: boolean; reload: () => unknown };
  onOpen: (product: LowQuantityProduct) => void;
}

export function LowStockList({ products, load, onOpen }: LowStockListProps) {
  const { lowQuantityFailure } = useNotifications();
  if (products.length === 0) {
    if (!load.hasAnswer) return <LoadingView text="Loading..." />;
    if (!lowQuantityFailure)
      return <EmptyList icon="checkmark-circle-outline" color="success" title="No low stock products" />;
    return <FailureView {...lowQuantityFailure} onRetry={load.reload} isLoading={load.isLoading} />;
  }
  return (
    <ScrollingContent>
      {products.map((product) => {
        const { id, name, sku, totalQuantity, lowStockThreshold } = product;
        const isCritical = totalQuantity <= CRITICAL_STOCK;
        return (
          <Card key={id} onPress={() => onOpen(product)} style={styles.card}>
            <View style={styles.texts}>
              <Text style={styles.name}>{name}</Text>
              <Text
                preset="bodySmall"
                color="medium"
              >{`Stock: ${totalQuantity} / Threshold: ${lowStockThreshold}`}</Text>
              {sku ? <Text preset="caption" color="medium">{`SKU: ${sku}`}</Text> : null}
            </View>
            <Badge
              icon="alert-circle"
              label={isCritical ? 'Critical' : 'Low'}
              color={isCritical ? 'danger' : 'warning'}
            />
          </Card>
        );
      })}
    </ScrollingContent>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, padding: 12 },
  texts: { flex: 1, gap: 4 },
  name: { fontWeight: '600' },
});
