import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { UsageBar } from '@/components/ui/cards/UsageBar';
import { Text } from '@/components/ui/Text';
import { CREDIT_NOTE_STATUS_COLORS } from '@/documents/suppliers/creditNoteColors';
import { CREDIT_NOTE_STATUSES, type CreditNote, creditNoteUsage } from '@/domain/suppliers/creditNote';
import { percentText } from '@/utils/values/numbers';

/** Shows the service's status, whatever the expiry date. */
export function CreditNoteBadge({ status, isInCapitals }: { status: string; isInCapitals?: boolean }) {
  const label = CREDIT_NOTE_STATUSES.find(({ key }) => key === status)?.label ?? status;
  const colors = CREDIT_NOTE_STATUS_COLORS.get(status);
  return (
    <Badge label={isInCapitals ? label.toUpperCase() : label} color={colors?.color} background={colors?.bg} />
  );
}

/** @param word follows the percentage */
export function CreditNoteUsage({ note, word }: { note: CreditNote; word: string }) {
  const percent = creditNoteUsage(note);
  return <UsageBar label="Share used" percent={percent} text={`${percentText(percent)} ${word}`} />;
}

/** The first line of a note's card. */
export function CreditNoteHead({ note }: { note: CreditNote }) {
  return (
    <View style={styles.head}>
      <IconBubble icon="card-outline" size={32} />
      <Text preset="button" color="primary" style={styles.number}>
        {note.noteNumber}
      </Text>
      <View>
        <CreditNoteBadge status={note.status} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  number: { flex: 1, minWidth: 0 },
});
