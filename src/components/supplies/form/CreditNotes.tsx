import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { FoldingCard } from '@/components/ui/cards/FoldingCard';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { ChoicesFailed } from '@/components/ui/fields/FieldStatus';
import { Counter } from '@/components/ui/fields/numbers/Counter';
import { RemoveButton } from '@/components/ui/RemoveButton';
import { Text } from '@/components/ui/Text';
import { noteCap, type OfferedNote } from '@/domain/supplies/orderForm';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAvailableNotes } from '@/hooks/supplies/useOrderChoices';
import { useHeldForNews } from '@/hooks/ui/useHeldForNews';
import { useTheme } from '@/hooks/ui/useTheme';
import { amountText, getCurrencySymbol, roundMoney } from '@/utils/values/money';
import type { OrderFormState } from './useOrderForm';

/** Applies the selected supplier's credit notes to a new supply. Hidden if there are none. */
export function CreditNotes({ form, supplierId }: { form: OrderFormState; supplierId: string }) {
  const { formatCurrency } = useCurrency();
  const { data, failure, reload } = useAvailableNotes(supplierId);
  const available = (data ?? []).filter(({ availableBalance }) => availableBalance > 0);
  // Applied notes are sent, so they stay visible even if they are no longer available.
  const notes = [
    ...available,
    ...form.values.notes.filter(({ id }) => !available.some((note) => note.id === id)),
  ];
  const hasNotes = notes.length > 0 || Boolean(data?.length);
  useHeldForNews(hasNotes || failure?.message);
  if (!hasNotes) return failure && <ChoicesFailed text={failure.message} onRetry={reload} />;
  return (
    <FoldingCard title="Apply Credit Notes" icon="receipt-outline">
      <DetailsRows
        isCompact
        rows={[
          { label: 'Order Total:', value: formatCurrency(form.total) },
          form.applied > 0 && {
            label: 'Credit Applied:',
            value: `-${formatCurrency(form.applied)}`,
            color: 'warning',
          },
          { label: 'Payable:', value: formatCurrency(form.payable), isStrong: true },
        ]}
      />
      {notes.map((note) => (
        <NoteRow key={note.id} form={form} note={note} />
      ))}
    </FoldingCard>
  );
}

function NoteRow({ form, note }: { form: OrderFormState; note: OfferedNote }) {
  const { colors } = useTheme();
  const { currency, formatCurrency } = useCurrency();
  const { id, noteNumber, availableBalance } = note;
  const { notes } = form.values;
  const entry = notes.find((one) => one.id === id);
  const cap = noteCap(form.values, note);
  const setAmount = (amount: number | null) => {
    const appliedAmount = amount === null ? null : roundMoney(amount);
    form.change({ notes: notes.map((one) => (one === entry ? { ...one, appliedAmount } : one)) });
  };
  return (
    <View style={[styles.note, { borderTopColor: colors.border }]}>
      <View style={styles.row}>
        <View style={styles.rest}>
          <Text preset="bodySmall">{noteNumber}</Text>
          <Text preset="caption" color="medium">{`Available: ${formatCurrency(availableBalance)}`}</Text>
        </View>
        {entry ? (
          <RemoveButton
            icon="close-circle"
            size={24}
            subject={noteNumber}
            disabled={form.isBusy}
            onPress={() => form.change({ notes: notes.filter((one) => one !== entry) })}
          />
        ) : (
          <Button
            kind="outline"
            title="Apply"
            disabled={form.isBusy || cap <= 0}
            onPress={() =>
              form.change({ notes: [...notes, { id, noteNumber, availableBalance, appliedAmount: cap }] })
            }
          />
        )}
      </View>
      {entry && (
        <Counter
          label="Amount"
          subject={noteNumber}
          isLabelHidden
          allowsFractions
          format={amountText}
          unit={getCurrencySymbol(currency)}
          max={cap}
          value={entry.appliedAmount}
          onChange={setAmount}
          readOnly={form.isBusy}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { gap: 8, paddingTop: 12, borderTopWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rest: { flex: 1 },
});
