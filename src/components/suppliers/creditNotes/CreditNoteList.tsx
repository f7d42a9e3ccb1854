import { KeyFigure } from '@/components/ui/list/CardLine';
import { EmptyList } from '@/components/ui/list/EmptyList';
import type { PagedListProps } from '@/components/ui/list/listProps';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { PagedList } from '@/components/ui/list/PagedList';
import { mayChangeCreditNote } from '@/domain/session/rights';
import type { CreditNote } from '@/domain/suppliers/creditNote';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';

interface CreditNoteListProps
  extends Omit<PagedListProps<CreditNote>, 'noun' | 'nameOf' | 'empty' | 'actions'> {
  emptyTitle: string;
  updateLabel: string;
  /** Called for notes whose status the user may change. */
  onUpdateStatus: (note: CreditNote) => void;
}

/** The list that all notes and a supplier's notes share. */
export function CreditNoteList({ emptyTitle, updateLabel, onUpdateStatus, ...props }: CreditNoteListProps) {
  const { role } = useSignedIn();
  const { formatCurrency } = useCurrency();
  return (
    <PagedList
      {...props}
      noun="credit notes"
      nameOf={({ noteNumber }) => noteNumber}
      cardFoot={({ availableBalance }) => (
        <KeyFigure label="Available:" color={moneyColor(availableBalance, 'success')}>
          {formatCurrency(availableBalance)}
        </KeyFigure>
      )}
      actions={(note) =>
        mayChangeCreditNote(role, note)
          ? [{ icon: 'sync-outline', label: updateLabel, onPress: () => onUpdateStatus(note) }]
          : []
      }
      hasActionLabels
      empty={
        <EmptyList
          icon="card-outline"
          title={emptyTitle}
          text="Credit notes are automatically created when returns are processed"
        />
      }
    />
  );
}
