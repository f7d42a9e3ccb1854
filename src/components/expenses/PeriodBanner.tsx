import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { IconButton } from '@/components/ui/IconButton';
import { Text } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';
import { type DateRange, periodText } from '@/utils/values/periods';

/** Shows the period of the figures below. */
export function PeriodBanner({ period, onPress }: { period: DateRange; onPress?: () => void }) {
  const { ink, ground } = useAccent('primary');
  const text = periodText(period, ' → ');
  const look = [styles.banner, styles.closed, { backgroundColor: ground }];
  const content = (
    <>
      <Icon name="calendar-outline" size={18} color={ink} />
      <Text preset="bodySmall" style={[styles.text, { color: ink }]}>
        {text}
      </Text>
    </>
  );
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Pressable role="button" accessibilityLabel={`Period: ${text}`} onPress={onPress} style={look}>
      {content}
      <Icon name="chevron-forward" size={18} color={ink} />
    </Pressable>
  );
}

interface FilterNoteProps {
  period: DateRange;
  /** Shown before the dates. */
  lead?: string;
  /** Without it, the dates can't be cleared. */
  onClear?: () => void;
}

/** Shows the dates by which a list is filtered, if any. */
export function FilterNote({ period: { startDate, endDate }, lead, onClear }: FilterNoteProps) {
  const { ink, ground } = useAccent('primary');
  if (!startDate && !endDate) return null;
  const parts = [lead, startDate && `From: ${startDate}`, endDate && `To: ${endDate}`].filter(Boolean);
  return (
    <View style={[styles.banner, { backgroundColor: ground }]}>
      <Icon name="information-circle-outline" size={18} color={ink} />
      {/* As a single text, dates would wrap at their hyphens. */}
      <View accessible style={styles.parts}>
        {parts.map((part, index) => (
          <Text key={part} preset="caption" style={{ color: ink }}>
            {index < parts.length - 1 ? `${part} · ` : part}
          </Text>
        ))}
      </View>
      {onClear && (
        <IconButton icon="close" label="Clear filters" size={18} color="primary" onPress={onClear} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingLeft: 12,
    borderRadius: 12,
  },
  parts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 4 },
  closed: { paddingRight: 12 },
  text: { flex: 1 },
});
