import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import type { CreditNote } from '@/domain/suppliers/creditNote';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDate, readDay } from '@/utils/values/dates';
import { CreditNoteDetailModal } from '../creditNotes/CreditNoteDetailModal';
import { CreditNoteList } from '../creditNotes/CreditNoteList';
import { CreditNoteHead } from '../creditNotes/CreditNoteParts';
import { CreditNoteStatusDialog } from '../creditNotes/CreditNoteStatusDialog';

interface CreditTabProps {
  list: PagedListState<CreditNote>;
  /** Called after a note's status was changed. */
  onChanged: () => void;
}

/** The notes that can still be used with a supplier. */
export function CreditTab({ list, onChanged }: CreditTabProps) {
  const [opened, setOpened] = useState<CreditNote | null>(null);
  const [changing, setChanging] = useState<CreditNote | null>(null);
  return (
    <>
      <CreditNoteList
        list={list}
        texts={{ end: '' }}
        summary={list.answered && `Credit Notes (${list.total})`}
        card={(note) => <NoteCard note={note} />}
        onOpen={setOpened}
        updateLabel="Update"
        onUpdateStatus={setChanging}
        emptyTitle="No credit notes found for this supplier"
      />
      <CreditNoteDetailModal
        visible={opened !== null}
        creditNote={opened}
        onClose={() => setOpened(null)}
        onStatusUpdate={onChanged}
      />
      {changing && (
        <CreditNoteStatusDialog
          note={changing}
          reasonLabel="Reason (Optional)"
          onChanged={onChanged}
          onClose={() => setChanging(null)}
        />
      )}
    </>
  );
}

function NoteCard({ note }: { note: CreditNote }) {
  const { formatCurrency } = useCurrency();
  return (
    <View style={styles.card}>
      <CreditNoteHead note={note} />
      <DetailsRows
        isCompact
        rows={[
          { label: 'Original:', value: formatCurrency(note.originalAmount || note.totalAmount) },
          {
            label: 'Used:',
            value: formatCurrency(note.usedAmount),
            color: moneyColor(note.usedAmount, 'warning'),
          },
          { label: 'Created:', value: formatDate(note.createdAt) || 'N/A' },
          { label: 'Expires:', value: formatDate(readDay(note.expiryDate)) },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
