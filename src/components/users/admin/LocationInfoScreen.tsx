import { useRouter } from 'expo-router';
import { Image, StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/cards/Card';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { SectionHeading } from '@/components/ui/SectionHeading';
import { LoadingView } from '@/components/ui/screen/LoadingView';
import { FailureView } from '@/components/ui/screen/NetworkError';
import { Page } from '@/components/ui/screen/Page';
import { ScrollingPage } from '@/components/ui/screen/ScrollingPage';
import { Text } from '@/components/ui/Text';
import { mayHere } from '@/domain/session/rights';
import { mayOpen } from '@/domain/session/routes';
import type { LocationInfo } from '@/domain/users/locationInfo';
import { useFailureToast } from '@/hooks/data/useFailureToast';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useWebPage } from '@/hooks/ui/useWebPage';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { useLocationInfo } from '@/hooks/users/useLocationInfo';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { webHomePath } from '@/stores/session/webHomePath';
import { ADMIN_PANEL } from '../LockedPage';
import { BusinessDetails } from './BusinessDetails';
import { statusBadge } from './detailCards';

/** The longer one comes first. */
const USER_LISTS = ['/(screens)/admin/users', '/(screens)/admin/location-users'] as const;

/** The signed-in user's business or branch, read-only: it is edited on the web. */
export function LocationInfoScreen() {
  const router = useRouter();
  const viewer = useSignedIn();
  const { isBranch } = viewer;
  const { info, logo, userCount, failure, isLoading, reload } = useLocationInfo();
  const openWebPage = useWebPage();
  const isWide = useWideWindow();
  const webPath = `${useAuthStore(webHomePath)}/${isBranch ? 'location-info' : 'business-information'}`;

  useFailureToast(failure, info !== undefined);

  const frame = {
    title: isBranch ? 'Location Information' : 'Business Information',
    parent: ADMIN_PANEL,
  } as const;
  if (!info) {
    return (
      <Page {...frame}>
        {!failure || isLoading ? (
          <LoadingView text="Loading location information..." />
        ) : (
          <FailureView {...failure} title="Unable to load location information" onRetry={reload} />
        )}
      </Page>
    );
  }

  const mayManage = mayHere(viewer, 'manageBusiness');
  const users = USER_LISTS.find((route) => mayOpen(viewer, route));
  const action = { kind: 'outline' as const, style: [styles.action, !isWide && styles.shared] };
  return (
    <ScrollingPage {...frame} onRefresh={reload}>
      <Head info={info} logo={logo} />
      {users && (
        <View style={styles.line}>
          {mayManage && (
            <Button
              {...action}
              title="Edit (Web)"
              icon="create-outline"
              onPress={() => openWebPage(webPath)}
            />
          )}
          <Button {...action} title="View Users" icon="people-outline" onPress={() => router.push(users)} />
          {mayManage && (
            <Button
              {...action}
              title="Manage Tax (Web)"
              icon="receipt-outline"
              onPress={() => openWebPage(`${webPath}?tab=tax`)}
            />
          )}
        </View>
      )}
      <SectionHeading title="Business Details" gap={12} />
      <BusinessDetails info={info} userCount={userCount} />
      <Card style={styles.note}>
        <IconBubble icon="desktop-outline" size={56} />
        <Text preset="button">Full Management on Web</Text>
        <Text preset="bodySmall" color="medium" style={styles.centered}>
          For editing business information, managing tax settings, and viewing detailed reports, please use
          the web version.
        </Text>
        <Button title="Open in Browser" icon="open-outline" onPress={() => openWebPage(webPath)} />
      </Card>
    </ScrollingPage>
  );
}

function Head({ info, logo }: { info: LocationInfo; logo?: string }) {
  const statuses = [info.activeStatus, info.verificationStatus].filter(Boolean);
  return (
    <View style={styles.head}>
      {logo ? (
        <Image source={{ uri: logo }} resizeMode="contain" accessibilityLabel="Logo" style={styles.logo} />
      ) : (
        <IconBubble icon="business-outline" size={LOGO} />
      )}
      <View style={styles.name}>
        <Text preset="h3" role="heading">
          {info.name}
        </Text>
        <View style={styles.line}>
          {statuses.map((status, index) => (
            <Badge key={index} {...statusBadge(status)} />
          ))}
        </View>
      </View>
    </View>
  );
}

const LOGO = 72;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  logo: { width: LOGO, height: LOGO, borderRadius: 16 },
  name: { flex: 1, gap: 8 },
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: { paddingHorizontal: 12 },
  shared: { flexGrow: 1 },
  note: { alignItems: 'center', gap: 12 },
  centered: { textAlign: 'center' },
});
