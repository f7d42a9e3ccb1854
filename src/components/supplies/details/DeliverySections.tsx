import { StyleSheet, View } from 'react-native';
import { UsageBar } from '@/components/ui/cards/UsageBar';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { Entries, EntryCard } from '@/components/ui/details/EntryCard';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import type { Supply, SupplyDelivery } from '@/domain/supplies/supply';
import {
  getDeliveryProgress,
  getOutstandingItemsSummary,
  orderedProduct,
  quantityText,
} from '@/domain/supplies/supplyFigures';
import { useFacilityNames } from '@/hooks/supplies/useFacilityNames';
import { useTheme } from '@/hooks/ui/useTheme';
import { isPackaged, UnitConverter } from '@/utils/units/units';
import { formatDateTime } from '@/utils/values/dates';
import { percentText } from '@/utils/values/numbers';
import { counted } from '@/utils/values/texts';

/** What was delivered of a supply, and what is still to come. */
export function DeliveryProgress({ supply }: { supply: Supply }) {
  const progress = getDeliveryProgress(supply);
  const outstanding = getOutstandingItemsSummary(supply) ?? [];
  return (
    <>
      {progress && progress.totalItems > 0 && (
        <DetailsSection
          title="Delivery Progress"
          rows={[
            {
              label: 'Delivered:',
              value: `${progress.deliveredItems} / ${counted(progress.totalItems, 'unit')}`,
              color: 'success',
            },
            { label: 'Remaining:', value: counted(progress.remainingItems, 'unit'), color: 'warning' },
            { label: 'Progress:', value: percentText(progress.percentage) },
          ]}
        >
          <UsageBar label="Delivered" percent={progress.percentage} color="success" />
        </DetailsSection>
      )}
      {outstanding.length > 0 && (
        <DetailsSection
          title="Outstanding Items"
          rows={outstanding.map(({ productName, remaining }) => ({
            label: productName,
            value: `${counted(remaining, 'unit')} remaining`,
            color: 'warning',
          }))}
        />
      )}
    </>
  );
}

export function DeliveryHistory({ supply }: { supply: Supply }) {
  const { deliveryHistory = [] } = supply;
  if (deliveryHistory.length === 0) return null;
  return (
    <DetailsSection title={`Delivery History (${deliveryHistory.length})`} isWhole>
      <Entries>
        {deliveryHistory.map(({ id, deliveredAt, deliveredBy, items }, index) => (
          <EntryCard
            key={id ?? index}
            icon="download-outline"
            title={`Delivery #${index + 1}`}
            kind={formatDateTime(deliveredAt)}
            rows={[['By:', deliveredBy]]}
          >
            <Text preset="bodySmall" style={styles.heading}>
              Items Delivered:
            </Text>
            {items.map((item, place) => (
              <DeliveredRow key={place} supply={supply} item={item} />
            ))}
          </EntryCard>
        ))}
      </Entries>
    </DetailsSection>
  );
}

function DeliveredRow({ supply, item }: { supply: Supply; item: SupplyDelivery['items'][number] }) {
  const { colors } = useTheme();
  const { getFacilityName } = useFacilityNames();
  const product = orderedProduct(supply, item.productId);
  const packed = product && isPackaged(product) ? product : undefined;
  const name = product?.name ?? item.productId.slice(0, 8);
  const label = packed ? `${name} (${packed.unitsPerPackaging}/${packed.packagingUnit})` : name;
  return (
    <View style={styles.item}>
      <DetailsRows
        isCompact
        rows={[{ label, value: quantityText(item.quantity, product), color: 'success' }]}
      />
      <View style={styles.place}>
        <Icon name="location-outline" size={14} color={colors.medium} />
        <Text preset="caption" color="medium" style={styles.facility}>
          {getFacilityName(item.facilityId)}
        </Text>
        {packed && (
          <Text preset="caption" color="medium">
            {`Total: ${UnitConverter.formatDisplayQuantity(item.quantity, packed.baseUnit)}`}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { fontWeight: '600' },
  item: { gap: 4 },
  place: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  facility: { flex: 1 },
});
