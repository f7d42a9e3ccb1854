import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { Grid } from '@/components/ui/cards/Grid';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { Text } from '@/components/ui/Text';
import {
  getDisplayQuantity,
  type StockTransfer,
  type TransferEvent,
  timelineOf,
} from '@/domain/facilities/stockTransfer';
import { useTheme } from '@/hooks/ui/useTheme';
import { formatDateTime } from '@/utils/values/dates';
import { transferStatusColor } from '../TransferStatusBadge';

export function TransferFacts({ transfer }: { transfer: StockTransfer }) {
  const { colors } = useTheme();
  const color = transferStatusColor(transfer.status);
  return (
    <>
      <Card style={[styles.status, { borderColor: colors[color] }]}>
        <Badge label={transfer.status.toUpperCase()} color={color} />
        <Note text={`ID: ${transfer.id}`} />
      </Card>
      <Grid columns={2}>
        <FacilityEnd label="From Facility" name={transfer.fromFacilityName} id={transfer.fromFacilityId} />
        <FacilityEnd label="To Facility" name={transfer.toFacilityName} id={transfer.toFacilityId} />
      </Grid>
      <DetailsSection
        title="Product Details"
        rows={[
          { label: 'Product:', value: transfer.productName },
          {
            label: 'Quantity:',
            value: getDisplayQuantity(transfer, 'units'),
            color: 'primary',
            isStrong: true,
          },
          { label: 'Batch Number:', value: transfer.batchNumber },
        ]}
      />
      <DetailsSection title="Timeline">
        {timelineOf(transfer).map((event) => (
          <TimelineEntry key={event.title} {...event} />
        ))}
      </DetailsSection>
      {transfer.notes !== '' && (
        <DetailsSection title="Notes" isWhole>
          <InfoBox text={transfer.notes} icon="document-text-outline" color="warning" />
        </DetailsSection>
      )}
    </>
  );
}

function FacilityEnd({ label, name, id }: { label: string; name: string; id: string }) {
  return (
    <Card style={styles.end}>
      <Note text={label} />
      <Text preset="button">{name}</Text>
      <Note text={`ID: ${id}`} />
    </Card>
  );
}

function TimelineEntry({ title, status, at, by }: TransferEvent) {
  const { colors } = useTheme();
  return (
    <View style={styles.entry}>
      <View style={[styles.dot, { backgroundColor: colors[transferStatusColor(status)] }]} />
      <View style={styles.texts}>
        <Text preset="bodySmall">{title}</Text>
        <Note text={formatDateTime(at) || 'N/A'} />
        {by !== '' && <Note text={`By: ${by}`} />}
      </View>
    </View>
  );
}

function Note({ text }: { text: string }) {
  return (
    <Text preset="caption" color="medium">
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  status: { width: '100%', gap: 8, padding: 12 },
  end: { flexGrow: 1, gap: 4, padding: 12 },
  entry: { flexDirection: 'row', gap: 12 },
  dot: { width: 12, height: 12, marginTop: 4, borderRadius: 6 },
  texts: { flex: 1 },
});
