import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/shared/people/Avatar';
import { IconLine } from '@/components/ui/cards/IconLine';
import { Text } from '@/components/ui/Text';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';
import { shortReference } from '@/utils/documents/documentTexts';
import { Spread } from '../CardParts';

/** A supplier as a card; `SUPPLIER_COLUMNS` are for tables. */
export function SupplierCard({ supplier }: { supplier: Supplier }) {
  const [initial = 'S'] = supplier.businessName.trim();
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Avatar size={44} letters={initial.toUpperCase()} />
        <View style={styles.names}>
          <Text preset="button" numberOfLines={2}>
            {supplier.businessName}
          </Text>
          <Text preset="bodySmall" color="medium" numberOfLines={1}>
            {fullNameOf(supplier)}
          </Text>
        </View>
      </View>
      <Spread>
        <IconLine icon="call-outline" text={supplier.phone || 'No phone'} lines={1} />
        <Text preset="caption" color="medium">{`ID: ${shortReference(supplier.id)}`}</Text>
      </Spread>
      <IconLine icon="mail-outline" text={supplier.email || 'No email'} lines={2} />
    </View>
  );
}

/** Shown beside the card's actions. */
export function SupplierAddress({ supplier }: { supplier: Supplier }) {
  return <IconLine icon="location-outline" text={supplier.address || 'No address'} lines={2} />;
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 4 },
  names: { flex: 1, minWidth: 0 },
});
