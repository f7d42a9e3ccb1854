import { type Href, useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { UnreadBadge } from '@/components/notifications/UnreadBadge';
import { Card } from '@/components/ui/cards/Card';
import { Grid } from '@/components/ui/cards/Grid';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { Text } from '@/components/ui/Text';
import { may, type Right } from '@/domain/session/rights';
import { mayOpen } from '@/domain/session/routes';
import { useSession } from '@/hooks/session/useSession';
import type { IconName } from '@/theme/icons';
import { Section } from './Section';
import { useColumns } from './useColumns';

const ACTIONS: { title: string; icon: IconName; route: Href & string; right: Right }[] = [
  { title: 'Sales', icon: 'cash-outline', route: '/(screens)/sales', right: 'salesTile' },
  { title: 'Products', icon: 'cube-outline', route: '/(tabs)/products', right: 'productsTile' },
  { title: 'Inventory', icon: 'layers-outline', route: '/(screens)/inventory', right: 'inventoryTile' },
  {
    title: 'Reports',
    icon: 'bar-chart-outline',
    route: '/(screens)/reports/web-report-guide',
    right: 'reportsTile',
  },
  {
    title: 'Notifications',
    icon: 'notifications-outline',
    route: '/(screens)/notifications/all-notifications',
    right: 'notificationsTile',
  },
  { title: 'Admin Panel', icon: 'shield-checkmark-outline', route: '/(screens)/admin', right: 'adminTile' },
];

/** The links that the user's role needs most. */
export function QuickActions() {
  const router = useRouter();
  const columns = useColumns();
  const viewer = useSession();
  const actions = ACTIONS.filter(({ route, right }) => may(viewer.role, right) && mayOpen(viewer, route));
  return (
    <Section title="Quick Actions">
      <Grid columns={columns}>
        {actions.map(({ title, icon, route, right }) => (
          <Card key={title} onPress={() => router.push(route)} style={styles.tile}>
            <IconBubble icon={icon} size={32} />
            <Text preset="bodySmall" style={styles.title}>
              {title}
            </Text>
            {right === 'notificationsTile' && <UnreadBadge most={9} />}
          </Card>
        ))}
      </Grid>
    </Section>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    flexDirection: 'row',
    // In large type, a long word moves below the icon.
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 8,
    rowGap: 4,
    minHeight: 60,
    padding: 8,
  },
  title: { flexShrink: 1 },
});
