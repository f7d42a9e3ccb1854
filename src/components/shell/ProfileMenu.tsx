import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Avatar } from '@/components/shared/people/Avatar';
import { Icon } from '@/components/ui/Icon';
import { ModalLayer } from '@/components/ui/sheets/ModalLayer';
import { Text } from '@/components/ui/Text';
import { may } from '@/domain/session/rights';
import { fullNameOf } from '@/domain/shared/people';
import { useSession } from '@/hooks/session/useSession';
import { useSignOut } from '@/hooks/session/useSignOut';
import { useOpenRoute } from '@/hooks/ui/useOpenRoute';
import { useTheme } from '@/hooks/ui/useTheme';
import { useAuthStore } from '@/stores/session/useAuthStore';
import type { IconName } from '@/theme/icons';

/** The signed-in user, with links to profile and sign-out. */
export function ProfileMenu({ onClose }: { onClose: () => void }) {
  const { colors } = useTheme();
  const { top, right, bottom } = useSafeAreaInsets();
  const user = useAuthStore((state) => state.user);
  const { role } = useSession();
  const openRoute = useOpenRoute();
  const signOut = useSignOut();
  const closeAnd = (action: () => void) => () => {
    onClose();
    action();
  };

  return (
    <ModalLayer
      label="Profile menu"
      onClose={onClose}
      style={{ paddingTop: 60 + top, paddingRight: 16 + right, paddingBottom: 8 + bottom }}
    >
      <ScrollView
        style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}
        contentContainerStyle={styles.content}
      >
        <View style={styles.head}>
          <Avatar size={56} />
          <View style={styles.names}>
            <Text numberOfLines={2} style={styles.name}>
              {fullNameOf(user)}
            </Text>
            <Text preset="bodySmall" color="medium" numberOfLines={1}>
              {user?.email}
            </Text>
          </View>
        </View>
        <View style={[styles.divider, { backgroundColor: colors.border }]} />
        <Item
          icon="person-outline"
          title="My Profile"
          onPress={closeAnd(() => openRoute('/(screens)/user/profile'))}
        />
        <Item
          icon="settings-outline"
          title="Settings"
          onPress={closeAnd(() => openRoute('/(tabs)/settings'))}
        />
        {may(role, 'openBusinessInfoFromProfile') && (
          <Item
            icon="business-outline"
            title="View Business Info"
            onPress={closeAnd(() => openRoute('/(screens)/admin/business-info'))}
          />
        )}
        <View style={[styles.divider, { backgroundColor: colors.border }]} />
        <Item icon="log-out-outline" title="Logout" color="danger" onPress={closeAnd(signOut)} />
      </ScrollView>
    </ModalLayer>
  );
}

interface ItemProps {
  icon: IconName;
  title: string;
  onPress: () => void;
  color?: 'text' | 'danger';
}

function Item({ icon, title, onPress, color = 'text' }: ItemProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      accessibilityLabel={title}
      onPress={onPress}
      style={({ pressed }) => [styles.item, pressed && { backgroundColor: colors.light }]}
    >
      <Icon name={icon} size={20} color={colors[color]} />
      <Text color={color}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 0,
    flexShrink: 1,
    alignSelf: 'flex-end',
    width: 280,
    borderWidth: 1,
    borderRadius: 16,
  },
  content: { paddingVertical: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  names: { flex: 1, gap: 2 },
  name: { fontWeight: '600' },
  divider: { height: 1, marginVertical: 8 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingHorizontal: 16 },
});
