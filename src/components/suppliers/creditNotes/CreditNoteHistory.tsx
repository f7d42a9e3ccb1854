import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { PagedList } from '@/components/ui/list/PagedList';
import { Text } from '@/components/ui/Text';
import { type CreditNoteTransaction, creditNoteTransactionLabel } from '@/domain/suppliers/creditNote';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { useCurrency } from '@/hooks/session/useCurrency';
import { shortReference } from '@/utils/documents/documentTexts';
import { formatDateTime } from '@/utils/values/dates';
import { Remark, Spread } from '../CardParts';

/** The movements on a note, by page. */
export function CreditNoteHistory({ list }: { list: PagedListState<CreditNoteTransaction> }) {
  return (
    <PagedList
      list={list}
      noun="transactions"
      summary="Transaction History"
      nameOf={({ transactionType }) => creditNoteTransactionLabel(transactionType)}
      card={(entry) => <Entry entry={entry} />}
      pageBar={{ sizes: [], rangeText: () => '', needsPages: true }}
      empty={<EmptyList icon="time-outline" title="No transactions found" />}
    />
  );
}

function Entry({ entry }: { entry: CreditNoteTransaction }) {
  const { formatCurrency } = useCurrency();
  const { supplyId, description, createdBy } = entry;
  return (
    <View style={styles.entry}>
      <Spread>
        <Badge label={creditNoteTransactionLabel(entry.transactionType)} color="primary" />
        <Text preset="caption" color="medium">
          {formatDateTime(entry.createdAt)}
        </Text>
      </Spread>
      <DetailsRows
        isCompact
        rows={[
          { label: 'Amount:', value: formatCurrency(entry.amount) },
          { label: 'Previous Balance:', value: formatCurrency(entry.previousBalance) },
          { label: 'New Balance:', value: formatCurrency(entry.newBalance), color: 'success' },
          { label: 'Supply ID:', value: supplyId && shortReference(supplyId) },
        ]}
      />
      <Remark text={description} />
      {createdBy !== '' && <Text preset="caption" color="medium">{`By: ${createdBy}`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 8 },
});
