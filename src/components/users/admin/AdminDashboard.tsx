import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { HubCard } from '@/components/ui/cards/HubCard';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ScrollingPage } from '@/components/ui/screen/ScrollingPage';
import { Text } from '@/components/ui/Text';
import { mayHere } from '@/domain/session/rights';
import { fullNameOf } from '@/domain/shared/people';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useWebPage } from '@/hooks/ui/useWebPage';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { useSubLocations } from '@/hooks/users/useSubLocations';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { webHomePath } from '@/stores/session/webHomePath';
import { alert } from '@/stores/ui/overlays';
import { layoutStyles } from '@/theme/layoutStyles';
import { MONOSPACED } from '@/theme/monospaced';
import { LockedPage } from '../LockedPage';
import { type DashboardEntry, dashboardSections } from './dashboardSections';

const TITLE = 'Admin Panel';

/** Most sections only have one card, so several fit in a row: two from 768 points, three from 1024. */
const CARD_WIDTH = 320;

const ROLE_NAMES: Record<string, string> = { admin: 'Administrator', manager: 'Manager' };

export function AdminDashboard() {
  const viewer = useSignedIn();
  const business = useAuthStore((state) => state.tenant?.name ?? '');
  const isWide = useWideWindow();
  const lacksBranches = useSubLocations().data?.length === 0;
  if (!mayHere(viewer, 'openAdminPanel')) return <LockedPage title={TITLE} deed="access admin panel" />;

  return (
    <ScrollingPage title={TITLE}>
      <View style={styles.heading}>
        <Text preset="h3" role="heading">{`Welcome, ${fullNameOf(viewer)}`}</Text>
        <Text color="medium">{`${ROLE_NAMES[viewer.role] ?? 'Accountant'} • ${business}`}</Text>
      </View>
      {lacksBranches && (
        <InfoBox
          icon="warning-outline"
          color="warning"
          text="No sub-locations found. Create your first location!"
        />
      )}
      <View style={styles.sections}>
        {dashboardSections(viewer, lacksBranches).map(({ title, subtitle, cards }) => (
          <View
            key={title}
            style={[
              styles.section,
              { flexGrow: cards.length, flexBasis: isWide ? cards.length * CARD_WIDTH : '100%' },
            ]}
          >
            <View style={styles.heading}>
              <Text preset="button" role="heading">
                {title}
              </Text>
              <Text preset="bodySmall" color="medium">
                {subtitle}
              </Text>
            </View>
            <View style={[styles.cards, isWide && styles.sideBySide]}>
              {cards.map((card) => (
                <View key={card.title} style={isWide && layoutStyles.flex1}>
                  <DashboardCard {...card} />
                </View>
              ))}
            </View>
          </View>
        ))}
      </View>
      <InfoBox text="Location management and advanced reporting features are available on the web version. Click on the cards above to open in your browser." />
    </ScrollingPage>
  );
}

function DashboardCard({ target, badge, ...card }: DashboardEntry) {
  const router = useRouter();
  const openWebPage = useWebPage();
  const isWide = useWideWindow();
  const home = useAuthStore(webHomePath);
  const urlPath = 'webPath' in target ? home + target.webPath : undefined;

  async function open() {
    if ('route' in target) router.push(target.route);
    else if (!(await openWebPage(home + target.webPath))) alert('Error', target.failureText);
  }

  return (
    <HubCard {...card} onPress={open}>
      {(badge || urlPath) && (
        <View style={styles.badges}>
          {badge && <Badge label={badge} color="primary" />}
          {urlPath && <Badge label="Web Only" icon="open-outline" color={card.iconColor ?? 'primary'} />}
        </View>
      )}
      {urlPath && !isWide && (
        <Text preset="caption" color="medium" numberOfLines={1} style={styles.path}>
          {urlPath}
        </Text>
      )}
    </HubCard>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  sections: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 24, marginTop: 8 },
  section: { gap: 12 },
  // The same height as the cards in adjacent sections.
  cards: { flexGrow: 1, gap: 12 },
  sideBySide: { flexDirection: 'row' },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginTop: 4 },
  path: MONOSPACED,
});
