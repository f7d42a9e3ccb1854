import { StyleSheet, View } from 'react-native';
import { IconLine } from '@/components/ui/cards/IconLine';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { type CreditNote, isPastExpiry } from '@/domain/suppliers/creditNote';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDate, readDay } from '@/utils/values/dates';
import { Spread } from '../CardParts';
import { CreditNoteHead, CreditNoteUsage } from './CreditNoteParts';

interface CreditNoteCardProps {
  creditNote: CreditNote;
  today: string;
}

export function CreditNoteCard({ creditNote: note, today }: CreditNoteCardProps) {
  const { formatCurrency } = useCurrency();
  const expiry = formatDate(readDay(note.expiryDate));
  return (
    <View style={styles.card}>
      <CreditNoteHead note={note} />
      <IconLine icon="business-outline" text={note.supplierName} lines={1} />
      <DetailsRows
        isCompact
        rows={[
          { label: 'Total Amount:', value: formatCurrency(note.totalAmount) },
          {
            label: 'Used:',
            value: formatCurrency(note.usedAmount),
            color: moneyColor(note.usedAmount, 'warning'),
          },
        ]}
      />
      <CreditNoteUsage note={note} word="used" />
      <Spread>
        <IconLine
          icon="calendar-outline"
          color="medium"
          text={`Created: ${formatDate(note.createdAt) || 'N/A'}`}
          lines={1}
        />
        {expiry !== '' && (
          <IconLine
            icon="time-outline"
            color={isPastExpiry(note, today) ? 'danger' : 'medium'}
            text={`Expires: ${expiry}`}
            lines={1}
          />
        )}
      </Spread>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
});
