import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { IconName } from '@/theme/icons';
import { Badge } from '../Badge';
import { Icon } from '../Icon';
import { Text } from '../Text';
import { DetailsRows } from './DetailsRows';

interface EntryCardProps {
  icon: IconName;
  title: string;
  /** Words joined by underscores. */
  kind?: string;
  /** Rows without a value are omitted. */
  rows: readonly [label: string, value: string][];
  /** Whatever doesn't fit into rows. */
  children?: ReactNode;
}

/** Arranges entry cards. */
export function Entries({ children }: { children: ReactNode }) {
  return <View style={styles.entries}>{children}</View>;
}

/** One of several entries in a section of the details. In wide windows they are in pairs. */
export function EntryCard({ icon, title, kind, rows, children }: EntryCardProps) {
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
        {kind ? <Badge label={kind.replaceAll('_', ' ')} /> : null}
      </View>
      <DetailsRows rows={rows.map(([label, value]) => ({ label, value }))} isCompact />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  entries: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  card: { flexGrow: 1, flexBasis: '100%', gap: 8, padding: 12, borderWidth: 1, borderRadius: 12 },
  // If the number is odd, the last one isn't wider than the others.
  half: { flexBasis: '45%', maxWidth: '49.5%' },
  // If there is no room beside a long name, the badge moves below it.
  head: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  name: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, maxWidth: '100%', gap: 8 },
  title: { flexShrink: 1, fontWeight: '600' },
});
