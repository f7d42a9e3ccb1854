import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';
import type { IconName } from '@/theme/icons';

interface ActionCardProps {
  icon: IconName;
  title: string;
  text: string;
  onPress: () => void;
}

/** A shortcut beside a search: continue without a customer, or scan instead of typing. */
export function ActionCard({ icon, title, text, onPress }: ActionCardProps) {
  const { ink, ground } = useAccent('primary');
  return (
    <Card onPress={onPress} style={[styles.card, { backgroundColor: ground, borderColor: ink }]}>
      <Icon name={icon} size={24} color={ink} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text preset="caption" color="medium">
          {text}
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={ink} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    borderStyle: 'dashed',
  },
  texts: { flex: 1 },
  title: { fontWeight: '600' },
});
