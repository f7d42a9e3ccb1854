import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { Text } from '@/components/ui/Text';
import { type CreditNote, isPastExpiry } from '@/domain/suppliers/creditNote';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useToday } from '@/hooks/ui/useToday';
import { formatDate, readDay } from '@/utils/values/dates';
import { CreditNoteBadge, CreditNoteUsage } from './CreditNoteParts';

/** The sections of a note's details. */
export function CreditNoteFacts({ note }: { note: CreditNote }) {
  const { formatCurrency } = useCurrency();
  const today = useToday();
  return (
    <>
      <DetailsSection
        title="Credit Note Information"
        rows={[
          { label: 'Note Number', value: note.noteNumber },
          { label: 'Supplier', value: note.supplierName },
          { label: 'Return ID', value: note.returnId },
          { label: 'Status', value: <CreditNoteBadge status={note.status} isInCapitals /> },
        ]}
      />
      <DetailsSection
        title="Amount Details"
        rows={[
          { label: 'Total Amount', value: formatCurrency(note.totalAmount), isStrong: true },
          { label: 'Available Balance', value: formatCurrency(note.availableBalance), color: 'success' },
          { label: 'Used Amount', value: formatCurrency(note.usedAmount), color: 'warning' },
          { label: 'Original Amount', value: formatCurrency(note.originalAmount || note.totalAmount) },
        ]}
      >
        <CreditNoteUsage note={note} word="Used" />
      </DetailsSection>
      <DetailsSection
        title="Date Information"
        rows={[
          { label: 'Created Date', value: formatDate(note.createdAt) || 'N/A' },
          { label: 'Last Updated', value: formatDate(note.updatedAt) || 'N/A' },
          {
            label: 'Expiry Date',
            value: formatDate(readDay(note.expiryDate)) || 'Never',
            color: isPastExpiry(note, today) ? 'danger' : 'text',
          },
        ]}
      />
      {note.description !== '' && (
        <DetailsSection title="Description">
          <Text preset="bodySmall">{note.description}</Text>
        </DetailsSection>
      )}
    </>
  );
}
