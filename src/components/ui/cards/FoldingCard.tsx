import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';
import { Card } from './Card';

interface FoldingCardProps {
  title: string;
  icon: IconName;
  color?: 'primary' | 'danger';
  startsUnfolded?: boolean;
  children: ReactNode;
}

/** A card whose title shows and hides the content. */
export function FoldingCard({
  title,
  icon,
  color = 'primary',
  startsUnfolded = false,
  children,
}: FoldingCardProps) {
  const { colors } = useTheme();
  const [isUnfolded, setIsUnfolded] = useState(startsUnfolded);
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
        <Text preset="button" color={color === 'danger' ? color : 'text'} style={styles.title}>
          {title}
        </Text>
        <Icon name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={20} color={colors.medium} />
      </Pressable>
      {isUnfolded && <View style={styles.content}>{children}</View>}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0 },
  // As wide as the card, so that all of it can be pressed.
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    marginHorizontal: -16,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 15,
  },
  title: { flex: 1 },
  content: { gap: 12, paddingBottom: 16 },
});
