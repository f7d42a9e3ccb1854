import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import type { DetailsRow } from '@/components/ui/details/DetailsRows';
import { Icon } from '@/components/ui/Icon';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { PagedList } from '@/components/ui/list/PagedList';
import { Page } from '@/components/ui/screen/Page';
import { Text } from '@/components/ui/Text';
import { type Identifier, sameId } from '@/domain/identifier';
import { fullNameOf } from '@/domain/shared/people';
import {
  type ActivityType,
  activityTypeLabel,
  addressesOf,
  type UserActivity,
} from '@/domain/users/userActivity';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useTheme } from '@/hooks/ui/useTheme';
import { useCardsPerRow } from '@/hooks/ui/useWideWindow';
import { useActivityLog } from '@/hooks/users/useActivityLists';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { formatDateTime } from '@/utils/values/dates';
import { ActivityDetailModal } from './ActivityDetailModal';

const SIGNS = new Map<ActivityType, { icon: IconName; color: Accent }>([
  ['login', { icon: 'log-in-outline', color: '#4caf50' }],
  ['logout', { icon: 'log-out-outline', color: '#ff9800' }],
  ['profile_update', { icon: 'person-outline', color: '#2196f3' }],
  ['password_change', { icon: 'lock-closed-outline', color: '#9c27b0' }],
]);

/** The activity log for all signed-in users. */
export function UserActivitiesScreen() {
  const list = useActivityLog();
  const { userId } = useSignedIn();
  const cardsPerRow = useCardsPerRow();
  const [opened, setOpened] = useState<UserActivity | null>(null);
  return (
    <Page title="Activity Log" backTo="/(tabs)/home">
      <PagedList
        list={list}
        noun="activities"
        nameOf={(entry) => activityTypeLabel(entry.activityType)}
        empty={<EmptyList icon="time-outline" title="No activities found" />}
        texts={{ end: '' }}
        card={(entry) => <LogEntry entry={entry} author={authorOf(entry, userId)} />}
        cardsPerRow={cardsPerRow}
        onOpen={setOpened}
      />
      {opened && (
        <ActivityDetailModal
          rows={detailsOf(opened, authorOf(opened, userId))}
          onClose={() => setOpened(null)}
        />
      )}
    </Page>
  );
}

/** The name of the user who caused the entry; empty if it is the current one. */
function authorOf(entry: UserActivity, readerId: Identifier): string {
  return sameId(entry.userId, readerId) ? '' : fullNameOf(entry) || entry.email;
}

function detailsOf(entry: UserActivity, author: string): DetailsRow[] {
  return [
    { label: 'Activity Type', value: activityTypeLabel(entry.activityType) },
    { label: 'Date & Time', value: formatDateTime(entry.timestamp) },
    { label: 'User', value: author },
    { label: 'Description', value: entry.activityDescription },
    { label: 'Browser', value: entry.browserType || 'N/A' },
    { label: 'IP Address', value: entry.ipAddress === '' ? 'N/A' : addressesOf(entry).join(', ') },
  ];
}

function LogEntry({ entry, author }: { entry: UserActivity; author: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.entry}>
      <IconBubble icon="time-outline" {...SIGNS.get(entry.activityType)} />
      <View style={styles.texts}>
        <Text preset="button">{activityTypeLabel(entry.activityType)}</Text>
        <Text preset="bodySmall" numberOfLines={1}>
          {entry.activityDescription}
        </Text>
        <Text preset="caption" color="medium">
          {[author, formatDateTime(entry.timestamp)].filter(Boolean).join(' • ')}
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={colors.medium} />
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
});
