import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';

interface IconLineProps {
  icon: IconName;
  text: string;
  /** The maximum number of lines; unlimited by default. */
  lines?: number;
  color?: 'text' | 'medium' | 'danger';
  /** Small and grey. */
  isNote?: boolean;
}

/** A fact on a card, with an icon for its meaning. */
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
  // Otherwise a long email address, which has no spaces, would leave the card in browsers.
  text: { flexShrink: 1, minWidth: 0 },
});
