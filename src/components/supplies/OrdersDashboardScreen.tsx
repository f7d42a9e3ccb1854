import { useRouter } from 'expo-router';
import { Hub } from '@/components/ui/cards/Hub';
import { Page } from '@/components/ui/screen/Page';

/** Links to the supplies and to the returns. */
export function OrdersDashboardScreen() {
  const router = useRouter();
  return (
    <Page title="Orders" backTo="/(tabs)/home">
      <Hub
        title="Order Management"
        subtitle="Manage supplies, returns, and inventory transfers"
        hint="Tap on any card to manage orders"
        cards={[
          {
            title: 'Purchase Orders',
            description: 'Create and manage supply orders from suppliers',
            icon: 'cart-outline',
            iconColor: '#3b82f6',
            onPress: () => router.push('/(screens)/orders/supplies'),
          },
          {
            title: 'Returns',
            description: 'Process returns to suppliers and generate credit notes',
            icon: 'return-down-back-outline',
            iconColor: '#f59e0b',
            onPress: () => router.push('/(screens)/orders/returns'),
          },
        ]}
      />
    </Page>
  );
}
