import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/shared/people/Avatar';
import { ThemeSelectionModal } from '@/components/shell/theme/ThemeSelectionModal';
import { SettingItem, SettingSection, SettingSwitch } from '@/components/ui/cards/SettingItem';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { fullNameOf } from '@/domain/shared/people';
import { useSoundSwitch } from '@/hooks/notifications/useSoundSwitch';
import { useSession } from '@/hooks/session/useSession';
import { useSignOut } from '@/hooks/session/useSignOut';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWebPage } from '@/hooks/ui/useWebPage';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { OVER_TABS } from '@/theme/scrollRoom';
import { COLUMN_WIDTH } from '@/theme/widths';

export function SettingsScreen() {
  const router = useRouter();
  const { theme, themeName, availableThemes, toggleTheme, colors } = useTheme();
  const openWebPage = useWebPage();
  const signOut = useSignOut();
  const [isChoosingTheme, setIsChoosingTheme] = useState(false);
  const { soundEnabled, toggleSound } = useSoundSwitch();
  const scheme = availableThemes.find(({ name }) => name === themeName);

  return (
    <ScrollView
      style={[OVER_TABS, { backgroundColor: colors.background }]}
      contentContainerStyle={styles.content}
    >
      <ProfileCard />
      <SettingSection title="ACCOUNT">
        <SettingItem
          icon="person-outline"
          title="Profile Information"
          onPress={() => router.push('/(screens)/user/profile')}
        />
        <SettingItem
          icon="lock-closed-outline"
          title="Change Password"
          onPress={() => router.push('/(screens)/user/change-password')}
        />
        <SettingItem
          icon="time-outline"
          title="Activity Log"
          onPress={() => router.push('/(screens)/user/user-activities')}
        />
      </SettingSection>
      <SettingSection title="APPEARANCE">
        <SettingSwitch
          icon="moon-outline"
          title="Dark Mode"
          switchValue={theme === 'dark'}
          onSwitchChange={toggleTheme}
        />
        <SettingItem
          icon="color-palette-outline"
          title="Theme Color"
          badge={scheme?.displayName ?? 'Default'}
          onPress={() => setIsChoosingTheme(true)}
        />
      </SettingSection>
      <SettingSection title="NOTIFICATIONS">
        <SettingSwitch
          icon="notifications-outline"
          title="Sound Alerts"
          switchValue={soundEnabled}
          onSwitchChange={toggleSound}
        />
      </SettingSection>
      <SettingSection title="SUPPORT">
        <SettingItem
          icon="help-circle-outline"
          title="Help Center"
          onPress={() => openWebPage('/support/help')}
        />
        <SettingItem
          icon="chatbubbles-outline"
          title="Contact Support"
          onPress={() => openWebPage('/support')}
        />
        <SettingItem
          icon="document-text-outline"
          title="Terms of Service"
          onPress={() => openWebPage('/legal/terms')}
        />
        <SettingItem
          icon="shield-outline"
          title="Privacy Policy"
          onPress={() => openWebPage('/legal/privacy-policy')}
        />
      </SettingSection>
      <SettingSection title="ACCOUNT">
        <SettingItem icon="log-out-outline" title="Logout" onPress={signOut} />
      </SettingSection>
      <ThemeSelectionModal visible={isChoosingTheme} onClose={() => setIsChoosingTheme(false)} />
    </ScrollView>
  );
}

function ProfileCard() {
  const router = useRouter();
  const { colors } = useTheme();
  const { role, isBranch } = useSession();
  const user = useAuthStore((state) => state.user);
  return (
    <Pressable
      role="button"
      onPress={() => router.push('/(screens)/user/profile')}
      style={({ pressed }) => [
        styles.profile,
        { backgroundColor: pressed ? colors.light : colors.cardBg, borderColor: colors.border },
      ]}
    >
      <Avatar size={56} />
      <View style={styles.who}>
        <Text style={styles.name}>{fullNameOf(user)}</Text>
        <Text preset="bodySmall" color="medium">
          {user?.email}
        </Text>
        <Text preset="caption" color="primary">
          {`${role} • ${isBranch ? 'Branch' : 'Main'}`}
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={colors.medium} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: {
    width: '100%',
    maxWidth: COLUMN_WIDTH,
    alignSelf: 'center',
    padding: 16,
    // So that the end can be scrolled above the quick-create button.
    paddingBottom: 120,
    gap: 24,
  },
  profile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
  },
  who: { flex: 1, gap: 2 },
  name: { fontWeight: '600' },
});
