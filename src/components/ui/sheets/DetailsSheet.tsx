import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { ThemeColors } from '@/theme/themeColors';
import { Text } from '../Text';
import { type Action, ActionBar } from './ActionBar';
import { Sheet } from './Sheet';

interface DetailsSheetProps {
  title: string;
  /** What can be done with the record, such as printing it. */
  actions?: readonly Action[];
  onClose: () => void;
  children: ReactNode;
}

/** One record in full: its head, its sections, its actions. */
export function DetailsSheet({ title, actions = [], onClose, children }: DetailsSheetProps) {
  return (
    <Sheet
      title={title}
      onClose={onClose}
      maxWidth={880}
      footer={actions.length > 0 && <ActionBar actions={actions} />}
    >
      <View style={styles.content}>{children}</View>
    </Sheet>
  );
}

export interface DetailsRow {
  label: string;
  /** A row without a value is left out. */
  value: ReactNode;
  color?: keyof ThemeColors;
}

interface DetailsSectionProps {
  title: string;
  /** Stands beside the title. */
  note?: string;
  rows?: readonly DetailsRow[];
  /** Takes the full width of a wide window, where other sections stand in pairs. */
  isWhole?: boolean;
  /** Whatever doesn't fit into rows. */
  children?: ReactNode;
}

/** A card of the details, with a label and a value in each row. */
export function DetailsSection({ title, note, rows = [], isWhole, children }: DetailsSectionProps) {
  const { colors } = useTheme();
  const isWide = useWideWindow();
  const shown = rows.filter(({ value }) => value !== undefined && value !== null && value !== '');
  return (
    <View
      style={[
        styles.section,
        { flexBasis: isWide && !isWhole ? '45%' : '100%' },
        { backgroundColor: colors.cardBg, borderColor: colors.border },
      ]}
    >
      <View style={styles.head}>
        <Text preset="button" role="heading" style={styles.title}>
          {title}
        </Text>
        {note && (
          <Text preset="caption" color="medium">
            {note}
          </Text>
        )}
      </View>
      {shown.map(({ label, value, color }) => (
        <View key={label} style={[styles.row, { borderTopColor: colors.border }]}>
          <Text preset="bodySmall" color="medium" style={styles.label}>
            {label}
          </Text>
          <Text preset="bodySmall" color={color} style={styles.value}>
            {value}
          </Text>
        </View>
      ))}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  section: { flexGrow: 1, borderWidth: 1, borderRadius: 16, paddingHorizontal: 16, paddingBottom: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  title: { flex: 1 },
  // A value that has no room beside its label stands below it: an amount must not break in two.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 4,
    paddingVertical: 12,
    borderTopWidth: 1,
  },
  label: { flexShrink: 1 },
  value: { flexGrow: 1, flexShrink: 1, textAlign: 'right', fontWeight: '500' },
});
