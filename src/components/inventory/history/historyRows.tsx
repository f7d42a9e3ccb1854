import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { CardLine, CardLines } from '@/components/ui/list/CardLine';
import { type Column, NUMBER_COLUMN } from '@/components/ui/list/columns';
import { Text, type TextProps } from '@/components/ui/Text';
import type { Facility } from '@/domain/facilities/facility';
import type { InventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import type { InventoryReportItem } from '@/domain/inventory/inventoryReport';
import {
  facilityName,
  formatHistoryQuantity,
  getTransactionInsight,
  getTransferDetails,
  transactionTypeLabel,
} from '@/domain/inventory/stockTexts';
import type { Accent } from '@/theme/accents';
import { formatDateTime } from '@/utils/values/dates';

interface Setting {
  product: InventoryReportItem;
  facilities: readonly Facility[];
}

const TYPE_COLORS = new Map<string, Accent>([
  ['supply', '#10b981'],
  ['sale', '#ef4444'],
  ['return', '#f59e0b'],
  ['sales return', '#3b82f6'],
  ['resupplied', '#10b981'],
  ['damaged', '#ef4444'],
  ['promo', '#8b5cf6'],
  ['stock_adjustment', '#f59e0b'],
  ['transfer_in', '#10b981'],
  ['transfer_out', '#f59e0b'],
]);

function typeBadge({ transactionType: type }: InventoryHistoryEntry) {
  return (
    <Badge label={transactionTypeLabel(type)} color={TYPE_COLORS.get(type.toLowerCase()) ?? '#6b7280'} />
  );
}

const timeOf = ({ createdAt }: InventoryHistoryEntry) => formatDateTime(createdAt) || '-';

/** Empty for a direction without movements. */
function quantitiesOf(entry: InventoryHistoryEntry, product: InventoryReportItem) {
  const words = (quantity?: number) => formatHistoryQuantity(product, entry, quantity);
  return {
    Opening: words(entry.openingQty),
    Incoming: entry.incomingQty > 0 ? `+${words(entry.incomingQty)}` : '',
    Outgoing: entry.outgoingQty > 0 ? `-${words(entry.outgoingQty)}` : '',
    Closing: words(entry.closingQty),
  };
}

const QUANTITIES: {
  title: keyof ReturnType<typeof quantitiesOf>;
  color?: TextProps['color'];
  isStrong?: boolean;
}[] = [
  { title: 'Opening' },
  { title: 'Incoming', color: 'success' },
  { title: 'Outgoing', color: 'danger' },
  { title: 'Closing', isStrong: true },
];

export function historyColumns({ product, facilities }: Setting): Column<InventoryHistoryEntry>[] {
  const small = (text: string, color?: TextProps['color']) => (
    <Text preset="caption" color={color}>
      {text}
    </Text>
  );
  return [
    NUMBER_COLUMN,
    { title: 'Date & Time', width: 100, cell: (entry) => small(timeOf(entry)) },
    { title: 'Type', width: 104, cell: typeBadge },
    {
      title: 'Facility',
      width: 112,
      share: 1,
      cell: (entry) => (
        <>
          {small(facilityName(entry.facilityId, facilities) || '-')}
          {small(getTransferDetails(entry, facilities), 'primary')}
        </>
      ),
    },
    ...QUANTITIES.map(
      ({ title, color, isStrong }): Column<InventoryHistoryEntry> => ({
        title,
        width: 108,
        share: 1,
        align: 'right',
        cell: (entry) => (
          <Text preset="caption" color={color} style={[styles.right, isStrong && styles.strong]}>
            {quantitiesOf(entry, product)[title]}
          </Text>
        ),
      }),
    ),
    { title: 'Insight', width: 152, share: 2, cell: (entry) => small(getTransactionInsight(entry, product)) },
    { title: 'By', width: 84, share: 1, cell: (entry) => small(entry.initiatedBy || '-') },
  ];
}

export function HistoryCard({ entry, product, facilities }: Setting & { entry: InventoryHistoryEntry }) {
  const quantities = quantitiesOf(entry, product);
  const facility = facilityName(entry.facilityId, facilities);
  const transfer = getTransferDetails(entry, facilities);
  return (
    <View style={styles.card}>
      <View style={[styles.line, styles.ends]}>
        {typeBadge(entry)}
        <Text preset="caption" color="medium">
          {timeOf(entry)}
        </Text>
      </View>
      <View style={styles.line}>
        {facility !== '' && <Badge icon="business-outline" label={facility} />}
        {transfer !== '' && <Badge icon="git-branch-outline" label={transfer} color="primary" />}
      </View>
      <CardLines>
        {QUANTITIES.filter(({ title }) => quantities[title]).map(({ title, color, isStrong }) => (
          <CardLine key={title} label={`${title}:`} color={color} isStrong={isStrong}>
            {quantities[title]}
          </CardLine>
        ))}
      </CardLines>
      <InfoBox text={getTransactionInsight(entry, product)} color="medium" />
      {entry.initiatedBy !== '' && (
        <Text preset="caption" color="medium" style={styles.right}>{`By: ${entry.initiatedBy}`}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  ends: { justifyContent: 'space-between' },
  right: { textAlign: 'right' },
  strong: { fontWeight: '700' },
});
