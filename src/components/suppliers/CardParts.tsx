import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';
import type { IconName } from '@/theme/icons';

interface IconLineProps {
  icon: IconName;
  text: string;
  lines?: number;
  color?: 'text' | 'medium' | 'danger';
}

/** A fact on a card, behind the picture that says what it is. */
export function IconLine({ icon, text, lines = 1, color = 'text' }: IconLineProps) {
  const { ink } = useAccent(color);
  const picture = useAccent(color === 'danger' ? color : 'medium');
  return (
    <View style={styles.line}>
      <Icon name={icon} size={16} color={picture.ink} />
      <Text preset="bodySmall" numberOfLines={lines} style={[styles.text, { color: ink }]}>
        {text}
      </Text>
    </View>
  );
}

/** Things at both ends of a card's line; below each other where there is no room. */
export function Spread({ children }: { children: ReactNode }) {
  return <View style={styles.spread}>{children}</View>;
}

/** What somebody wrote about a record, if anything. */
export function Remark({ text }: { text: string }) {
  return text ? (
    <Text preset="bodySmall" color="medium" style={styles.remark}>
      {text}
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
  spread: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  remark: { fontStyle: 'italic' },
});
