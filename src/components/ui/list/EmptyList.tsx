import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import type { ThemeColors } from '@/theme/themeColors';
import { Icon } from '../Icon';
import { Text } from '../Text';

interface EmptyListProps {
  icon: IconName;
  color?: keyof ThemeColors;
  title: string;
  text?: string;
  /** Such as a button that adds the first record: outlined if the page's header has a solid one for it. */
  children?: ReactNode;
}

/** Shown in an empty list. */
export function EmptyList({ icon, color = 'medium', title, text, children }: EmptyListProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.fill}>
      <Icon name={icon} size={56} color={colors[color]} />
      <Text preset="h3" role="heading" style={styles.centered}>
        {title}
      </Text>
      {text ? (
        <Text color="medium" style={styles.centered}>
          {text}
        </Text>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { alignItems: 'center', gap: 12, paddingHorizontal: 32, paddingVertical: 64 },
  centered: { textAlign: 'center' },
});
