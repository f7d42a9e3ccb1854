import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import { Switch, SwitchWords } from '../fields/choices/Switch';
import { Icon } from '../Icon';
import { Text } from '../Text';

interface SettingItemProps {
  icon: IconName;
  title: string;
  onPress: () => void;
  /** The current value in a word. */
  badge?: string;
}

/** A row of the settings that opens something. */
export function SettingItem({ icon, title, onPress, badge }: SettingItemProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: colors.light }]}
    >
      <Label icon={icon} title={title} />
      {badge && (
        <Text preset="bodySmall" color="primary">
          {badge}
        </Text>
      )}
      <Icon name="chevron-forward" size={20} color={colors.medium} />
    </Pressable>
  );
}

interface SettingSwitchProps {
  icon: IconName;
  title: string;
  switchValue: boolean;
  onSwitchChange: () => void;
}

/** A row of the settings with a switch. */
export function SettingSwitch({ icon, title, switchValue, onSwitchChange }: SettingSwitchProps) {
  return (
    <View style={styles.row}>
      <SwitchWords value={switchValue} onChange={onSwitchChange} style={styles.words}>
        <Label icon={icon} title={title} />
      </SwitchWords>
      <Switch label={title} value={switchValue} onChange={onSwitchChange} />
    </View>
  );
}

function Label({ icon, title }: { icon: IconName; title: string }) {
  const { colors } = useTheme();
  return (
    <>
      <Icon name={icon} size={22} color={colors.primary} />
      <Text style={styles.title}>{title}</Text>
    </>
  );
}

/** Related rows with a heading. */
export function SettingSection({ title, children }: { title: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View style={styles.section}>
      <Text preset="caption" color="medium" role="heading" style={styles.heading}>
        {title}
      </Text>
      <View style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  words: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  title: { flex: 1 },
  section: { gap: 8 },
  heading: { fontWeight: '600', letterSpacing: 0.8, marginLeft: 16 },
  card: { borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
});
