import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';

interface IconLineProps {
  icon: IconName;
  text: string;
  /** The most that the text may take; without it, as many as it needs. */
  lines?: number;
  color?: 'text' | 'medium' | 'danger';
  /** A side note: small and grey. */
  isNote?: boolean;
}

/** A fact on a card, behind the picture that says what it is. */
export function IconLine({ icon, text, lines, isNote, color = 'text' }: IconLineProps) {
  const { ink } = useAccent(color === 'danger' ? color : 'medium');
  return (
    <View style={[styles.line, isNote && styles.note]}>
      <Icon name={icon} size={isNote ? 14 : 16} color={ink} />
      <Text
        preset={isNote ? 'caption' : 'bodySmall'}
        color={isNote ? 'medium' : color}
        numberOfLines={lines}
        style={styles.text}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%' },
  note: { gap: 4 },
  text: { flexShrink: 1 },
});
