import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';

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

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
});
