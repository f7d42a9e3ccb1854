import { InfoBox } from '@/components/ui/cards/InfoBox';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import { CREDIT_NOTE_STATUSES, type CreditNote, type CreditNoteStatus } from '@/domain/suppliers/creditNote';
import { useForm } from '@/hooks/data/forms/useForm';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useCreditNotes } from '@/hooks/suppliers/useCreditNotes';
import { useNewestCreditNote } from '@/hooks/suppliers/useNewestCreditNote';
import { alert, alertFailure } from '@/stores/ui/overlays';
import { CreditNoteBadge } from './CreditNoteParts';

interface CreditNoteStatusDialogProps {
  note: CreditNote;
  reasonLabel: string;
  onChanged: (changed: CreditNote) => void;
  onClose: () => void;
}

const OPTIONS = CREDIT_NOTE_STATUSES.map(({ key, label }) => ({ value: key, label }));

/** The form to change an active note's status. Only mount it while it is open. */
export function CreditNoteStatusDialog(props: CreditNoteStatusDialogProps) {
  const { reasonLabel, onChanged, onClose } = props;
  const { record: note, look } = useNewestCreditNote(props.note);
  const { updateCreditNoteStatus } = useCreditNotes();
  const { formatCurrency } = useCurrency();
  const form = useForm<{ status: CreditNoteStatus; reason: string }>({
    initial: { status: 'active', reason: '' },
    validate: ({ status }) => (status === note.status ? { status: 'Please select a different status' } : {}),
    async submit({ status, reason }) {
      await look();
      const changed = await updateCreditNoteStatus(note.id, status, reason);
      onClose();
      onChanged(changed ?? { ...note, status });
      alert('Success', 'Credit note status updated successfully');
    },
    onFailure: alertFailure,
  });
  return (
    <FormSheet
      title="Update Credit Note Status"
      form={form}
      submitText="Update Status"
      cancelText="Cancel"
      // Another user may have closed the note in the meantime, which can't be reverted.
      isIncomplete={Boolean(form.errors.status) || note.status !== 'active'}
      onClose={onClose}
    >
      <DetailsRows
        isCompact
        rows={[{ label: 'Current Status:', value: <CreditNoteBadge status={note.status} /> }]}
      />
      <ChoiceChips
        label="New Status *"
        options={OPTIONS}
        value={form.values.status}
        onChange={(status) => form.set('status', status)}
        readOnly={form.isBusy}
        isShared
      />
      {note.status === 'active' && form.values.status !== 'active' && note.availableBalance > 0 && (
        <InfoBox
          icon="alert-circle-outline"
          color="warning"
          text={`${formatCurrency(note.availableBalance)} is left on this note. It can't be spent afterwards.`}
        />
      )}
      <TextField
        label={reasonLabel}
        placeholder="Enter reason for status change..."
        multiline
        {...form.field('reason')}
      />
    </FormSheet>
  );
}
