import { type Href, useRouter } from 'expo-router';
import { Pressable, StyleSheet } from 'react-native';
import type { IconName } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { may, type Right } from '@/domain/session/rights';
import { useSession } from '@/hooks/session/useSession';
import { useTheme } from '@/hooks/ui/useTheme';
import { Grid } from './Grid';
import { IconBubble } from './IconBubble';
import { Section } from './Section';

const ACTIONS: { title: string; icon: IconName; route: Href; right: Right }[] = [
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

/** The ways that the user's role takes most. */
export function QuickActions() {
  const router = useRouter();
  const { colors } = useTheme();
  const { role } = useSession();
  return (
    <Section title="Quick Actions">
      <Grid>
        {ACTIONS.filter(({ right }) => may(role, right)).map(({ title, icon, route }) => (
          <Pressable
            key={title}
            role="button"
            accessibilityLabel={title}
            onPress={() => router.push(route)}
            style={({ pressed }) => [
              styles.tile,
              { backgroundColor: colors.cardBg, borderColor: colors.border },
              pressed && styles.pressed,
            ]}
          >
            <IconBubble icon={icon} size={32} />
            <Text preset="bodySmall" style={styles.title}>
              {title}
            </Text>
          </Pressable>
        ))}
      </Grid>
    </Section>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 60,
    borderRadius: 16,
    borderWidth: 1,
    padding: 8,
  },
  title: { flexShrink: 1, fontWeight: '600' },
  pressed: { opacity: 0.7 },
});
