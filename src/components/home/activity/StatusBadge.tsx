import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';

type Tone = 'success' | 'warning' | 'plain';

const TONES: Record<string, Tone> = {
  paid: 'success',
  completed: 'success',
  pending: 'warning',
  'pending payment': 'warning',
};

/** The state of a sale or service, in the colour that it stands for. */
export function StatusBadge({ status }: { status: string }) {
  const { colors } = useTheme();
  const tone = TONES[status.toLowerCase()] ?? 'plain';
  return (
    <View style={[styles.badge, { backgroundColor: tone === 'plain' ? colors.border : `${colors[tone]}1A` }]}>
      <Text color={tone === 'plain' ? 'text' : tone} style={styles.text}>
        {status}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { borderRadius: 8, paddingHorizontal: 8, paddingVertical: 2 },
  text: { fontSize: 11, fontWeight: '600', textTransform: 'capitalize' },
});
