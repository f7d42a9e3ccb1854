import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';

interface InfoBoxProps {
  text: string;
  icon?: IconName;
  color?: Accent;
}

/** A hint or a warning, with a pale background in its colour. */
export function InfoBox({ text, icon = 'information-circle-outline', color = 'primary' }: InfoBoxProps) {
  const { ink, ground } = useAccent(color);
  return (
    <View style={[styles.box, { backgroundColor: ground }]}>
      <Icon name={icon} size={20} color={ink} />
      <Text preset="bodySmall" style={[styles.text, { color: ink }]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 8, borderRadius: 12, padding: 12 },
  text: { flex: 1, lineHeight: 20 },
});
