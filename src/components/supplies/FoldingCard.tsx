import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';

interface FoldingCardProps {
  title: string;
  icon: IconName;
  color: 'primary' | 'danger';
  children: ReactNode;
}

/** A part of a form that is seldom needed: it shows once its title is pressed. */
export function FoldingCard({ title, icon, color, children }: FoldingCardProps) {
  const { colors } = useTheme();
  const [isUnfolded, setIsUnfolded] = useState(false);
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        accessibilityLabel={title}
        aria-expanded={isUnfolded}
        onPress={() => setIsUnfolded(!isUnfolded)}
        style={styles.head}
      >
        <Icon name={icon} size={20} color={colors[color]} />
        <Text preset="button" color={color} style={styles.title}>
          {title}
        </Text>
        <Icon name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={20} color={colors[color]} />
      </Pressable>
      {isUnfolded && <View style={styles.content}>{children}</View>}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52 },
  title: { flex: 1 },
  content: { gap: 12, paddingBottom: 16 },
});
