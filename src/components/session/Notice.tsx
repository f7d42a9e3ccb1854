import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { ScreenTitle } from '@/components/ui/screen/ScreenTitle';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';

interface NoticeProps {
  icon: IconName;
  tone: 'success' | 'danger';
  title: string;
  text: string;
  children: ReactNode;
}

/** The result of a step, shown instead of its form. */
export function Notice({ icon, tone, title, text, children }: NoticeProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.notice}>
      <View style={[styles.tile, { backgroundColor: `${colors[tone]}20` }]}>
        <Icon name={icon} size={56} color={colors[tone]} />
      </View>
      <ScreenTitle title={title} preset="h2" style={styles.centered} />
      <Text style={styles.centered}>{text}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { gap: 16 },
  tile: {
    width: 96,
    height: 96,
    borderRadius: 48,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  centered: { textAlign: 'center' },
});
