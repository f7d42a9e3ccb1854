import { useRouter } from 'expo-router';
import { Hub } from '@/components/ui/cards/Hub';

/** The Sales tab, with links to the sales and to the returns. */
export function SalesDashboardScreen() {
  const router = useRouter();
  return (
    <Hub
      title="Sales Management"
      subtitle="Manage sales, returns, and customer transactions"
      hint="Tap on any card to manage sales or process returns"
      cards={[
        {
          title: 'Sales Records',
          description: 'View all sales transactions and manage pending payments',
          icon: 'cash-outline',
          iconColor: '#3b82f6',
          onPress: () => router.push('/(screens)/sales'),
        },
        {
          title: 'Returns',
          description: 'Process customer returns and issue refunds',
          icon: 'return-up-back-outline',
          iconColor: '#f59e0b',
          onPress: () => router.push('/(screens)/sales/returns'),
        },
      ]}
    />
  );
}
