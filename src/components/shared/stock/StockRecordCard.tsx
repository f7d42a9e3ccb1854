import type { ComponentProps } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Badge, type BadgeProps } from '@/components/ui/Badge';
import { IconLine } from '@/components/ui/cards/IconLine';
import { Text } from '@/components/ui/Text';
import { fullNameOf } from '@/domain/shared/people';
import { useTheme } from '@/hooks/ui/useTheme';
import { shortReference } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';

interface StockRecordCardProps {
  record: { id: string; fName: string; lName: string; timeStamp: string };
  badge: BadgeProps;
  title?: string;
  /** The number of lines, as text. */
  count: string;
  facility?: string;
  note?: string;
  /** Its details are loading. */
  isOpening: boolean;
}

/** "#3f9a01bc": the end of the id, by which users recognise a record. */
export const referenceOf = ({ id }: { id: string }) => `#${shortReference(id)}`;

/** The contents of a card for an adjustment, a damage or a promotion. */
export function StockRecordCard(props: StockRecordCardProps) {
  const { record, badge, title, count, facility, note, isOpening } = props;
  const { colors } = useTheme();
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Badge {...badge} isCapitalized />
        <View style={styles.reference}>
          {isOpening && <ActivityIndicator color={colors.primary} />}
          <Text preset="caption" color="medium">
            {referenceOf(record)}
          </Text>
        </View>
      </View>
      {title ? (
        <Text preset="button" numberOfLines={1}>
          {title}
        </Text>
      ) : null}
      <View style={styles.facts}>
        <Fact icon="person-outline" text={fullNameOf(record)} />
        <Fact icon="cube-outline" text={count} />
        <Fact icon="calendar-outline" text={formatDate(record.timeStamp)} />
        {facility ? <Fact icon="business-outline" text={facility} /> : null}
      </View>
      {note ? (
        <Text preset="bodySmall" color="medium" numberOfLines={2}>
          {note}
        </Text>
      ) : null}
    </View>
  );
}

function Fact(fact: ComponentProps<typeof IconLine>) {
  return (
    <View style={styles.half}>
      <IconLine {...fact} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  reference: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  half: { width: '50%', paddingRight: 4 },
});
