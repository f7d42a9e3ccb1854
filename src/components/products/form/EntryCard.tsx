import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Icon, type IconName } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';

interface EntryCardProps {
  icon: IconName;
  title: string;
  /** Words joined by underscores. */
  kind: string;
  /** A row without a value is left out. */
  rows: readonly [label: string, value: string][];
}

/** One of several entries inside a section of the details; in a wide window they stand in pairs. */
export function EntryCard({ icon, title, kind, rows }: EntryCardProps) {
  const { colors } = useTheme();
  const isWide = useWideWindow();
  return (
    <View style={[styles.card, isWide && styles.half, { borderColor: colors.border }]}>
      <View style={styles.head}>
        <View style={styles.name}>
          <Icon name={icon} size={18} color={colors.primary} />
          <Text preset="bodySmall" style={styles.title}>
            {title}
          </Text>
        </View>
        {kind !== '' && <Badge label={kind.replaceAll('_', ' ')} />}
      </View>
      {rows.map(
        ([label, value]) =>
          value !== '' && (
            <View key={label} style={styles.row}>
              <Text preset="bodySmall" color="medium">
                {label}
              </Text>
              <Text preset="bodySmall" style={styles.value}>
                {value}
              </Text>
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, flexBasis: '100%', gap: 8, padding: 12, borderWidth: 1, borderRadius: 12 },
  // The last one of an odd number stays as wide as the others.
  half: { flexBasis: '45%', maxWidth: '49.5%' },
  // Beside a long name there is no room for the badge: it moves below.
  head: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  name: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, flexShrink: 1, gap: 8 },
  title: { flexShrink: 1, fontWeight: '600' },
  row: { flexDirection: 'row', gap: 12 },
  value: { flex: 1, textAlign: 'right' },
});
