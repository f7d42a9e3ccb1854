import { StyleSheet, View } from 'react-native';
import { SupplyStatusBadge } from '@/components/shared/supplies/SupplyBadges';
import { CardLine, CardLines } from '@/components/ui/list/CardLine';
import { Text } from '@/components/ui/Text';
import type { FacilityInfo } from '@/domain/supplies/facilityInfo';
import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { shortReference } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';
import { FacilitySummary, Items, PaymentLabel } from './RecordValues';

/** A supply or return as a card. */
export function RecordCard({ record, facility }: { record: OrderRecord; facility: FacilityInfo }) {
  return (
    <>
      <View style={styles.head}>
        <Text preset="caption" color="primary">
          {shortReference(record.id)}
        </Text>
        <SupplyStatusBadge status={record.status} />
      </View>
      <CardLines>
        <CardLine label="Supplier:" isName>
          {record.suppliedBy}
        </CardLine>
        <CardLine label="Facility:" isLong>
          <FacilitySummary info={facility} isOnCard />
        </CardLine>
        <CardLine label="Products:" isLong>
          <Items record={record} />
        </CardLine>
        <CardLine label="Date:">{formatDate(record.timeStamp)}</CardLine>
        {!isSupplyReturn(record) && (
          <CardLine label="Payment:">
            <PaymentLabel record={record} />
          </CardLine>
        )}
      </CardLines>
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
});
