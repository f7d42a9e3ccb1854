import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Accent } from '@/theme/accents';
import { Text } from '../Text';

interface UsageBarProps {
  /** The accessible name. */
  label: string;
  /** Above 100 the bar is full; for NaN, such as a share of 0, it is empty. */
  percent: number;
  /** By default the colour is a warning: green up to 50 per cent, amber up to 80, then red. */
  color?: Accent;
  /** Shown below the right end. */
  text?: string;
}

/** Shows how much is used up or paid. */
export function UsageBar({ label, percent, color, text }: UsageBarProps) {
  const { colors } = useTheme();
  const filled = Math.min(100, Math.max(0, percent || 0));
  const accent = useAccent(color ?? (filled > 80 ? 'danger' : filled > 50 ? 'warning' : 'success'));
  return (
    <View style={styles.usage}>
      <View
        accessible
        role="progressbar"
        accessibilityLabel={label}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(filled)}
        style={[styles.track, { backgroundColor: colors.border }]}
      >
        <View style={[styles.track, { width: `${filled}%`, backgroundColor: accent.color }]} />
      </View>
      {text ? (
        <Text preset="caption" color="medium" style={styles.text}>
          {text}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  usage: { gap: 4 },
  track: { height: 8, borderRadius: 4, overflow: 'hidden' },
  text: { textAlign: 'right' },
});
