import { Platform, StyleSheet, View } from 'react-native';
import { IconLine } from '@/components/ui/cards/IconLine';
import { Icon } from '@/components/ui/Icon';
import { IconButton } from '@/components/ui/IconButton';
import { Text } from '@/components/ui/Text';
import { may } from '@/domain/session/rights';
import { useLastLogin } from '@/hooks/session/useLastLogin';
import { useSession } from '@/hooks/session/useSession';
import { useTheme } from '@/hooks/ui/useTheme';
import { useToday } from '@/hooks/ui/useToday';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { formatDate } from '@/utils/values/dates';

interface GreetingProps {
  onRefresh: () => void;
  isRefreshing: boolean;
}

/** Who is signed in where, on which day. */
export function Greeting({ onRefresh, isRefreshing }: GreetingProps) {
  const { colors } = useTheme();
  const { role, isBranch } = useSession();
  const firstName = useAuthStore((state) => state.user?.fName);
  const today = useToday();
  const lastLogin = useLastLogin();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text preset="h2" role="heading">{`Welcome back, ${firstName || 'User'}!`}</Text>
        <Text preset="bodySmall" color="medium">
          {`${isBranch ? 'Branch Location' : 'Main Location'} • ${formatDate(today)}`}
        </Text>
        <View style={styles.notes}>
          <IconLine icon="time-outline" text={`Last login: ${lastLogin ?? 'Loading...'}`} isNote />
          {may(role, 'adminTile') && (
            <View style={[styles.note, styles.badge, { backgroundColor: `${colors.primary}1A` }]}>
              <Icon name="shield-checkmark-outline" size={14} color={colors.primary} />
              <Text preset="caption" color="primary" style={styles.badgeText}>
                Administrator Access
              </Text>
            </View>
          )}
        </View>
      </View>
      {/* A browser has no pull gesture. */}
      {Platform.OS === 'web' && (
        <IconButton
          icon="refresh"
          label="Refresh"
          color="primary"
          onPress={onRefresh}
          isBusy={isRefreshing}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  texts: { flex: 1, gap: 4 },
  notes: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4 },
  note: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  badge: { borderRadius: 12, paddingHorizontal: 8, paddingVertical: 4 },
  badgeText: { fontWeight: '600' },
});
