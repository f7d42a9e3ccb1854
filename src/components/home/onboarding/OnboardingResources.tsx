import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { Icon } from '@/components/ui/Icon';
import { openOutside, writeToSupport } from '@/components/ui/screen/openOutside';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import type { IconName } from '@/theme/icons';

const openHelp = () => openOutside(`${frontendBaseUrl}/support/help`);
const openMail = () => writeToSupport();

const RESOURCES: { icon: IconName; title: string; line: string; open: () => void }[] = [
  { icon: 'help-circle', title: 'Help Center', line: 'Guides, tutorials & FAQs', open: openHelp },
  { icon: 'mail', title: 'Contact Support', line: "We're here to help 24/7", open: openMail },
  { icon: 'videocam', title: 'Video Tutorials', line: 'Watch step-by-step guides', open: openHelp },
];

interface OnboardingResourcesProps {
  onDismiss: () => void;
  onBack: () => void;
}

/** Help links, shown once everything is set up. */
export function OnboardingResources({ onDismiss, onBack }: OnboardingResourcesProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.page}>
      <Text style={styles.picture}>🚀</Text>
      <Text preset="h2" role="heading" style={styles.centered}>
        Resources
      </Text>
      <Text color="medium" style={styles.centered}>
        Helpful links to get the most out of your account
      </Text>
      <View style={styles.rows}>
        {RESOURCES.map(({ icon, title, line, open }) => (
          <Pressable
            key={title}
            role="link"
            onPress={open}
            style={({ pressed }) => [styles.row, { borderColor: colors.border }, pressed && styles.pressed]}
          >
            <IconBubble icon={icon} />
            <View style={styles.texts}>
              <Text style={styles.strong}>{title}</Text>
              <Text preset="caption" color="medium">
                {line}
              </Text>
            </View>
            <Icon name="open-outline" size={20} color={colors.medium} />
          </Pressable>
        ))}
      </View>
      <Button title="Got it, Don't Show Again" icon="checkmark-circle" onPress={onDismiss} />
      <Button kind="link" title="← Back to Summary" onPress={onBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 8, paddingHorizontal: 24 },
  picture: { fontSize: 48, textAlign: 'center' },
  centered: { textAlign: 'center' },
  rows: { gap: 8, marginVertical: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, borderWidth: 1, borderRadius: 16, padding: 12 },
  texts: { flex: 1, gap: 4 },
  strong: { fontWeight: '600' },
  pressed: { opacity: 0.7 },
});
