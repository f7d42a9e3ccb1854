import { useState } from 'react';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { mayChangeCreditNote } from '@/domain/session/rights';
import type { CreditNote } from '@/domain/suppliers/creditNote';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCreditNoteDetail } from '@/hooks/suppliers/useCreditNoteDetail';
import { CreditNoteFacts } from './CreditNoteFacts';
import { CreditNoteHistory } from './CreditNoteHistory';
import { CreditNoteStatusDialog } from './CreditNoteStatusDialog';
import { useCreditNoteReport } from './useCreditNoteReport';

interface CreditNoteDetailModalProps {
  visible: boolean;
  creditNote: CreditNote | null;
  onClose: () => void;
  /** Called after the note's status was changed here. */
  onStatusUpdate?: (changed: CreditNote) => void;
}

type Tab = 'details' | 'history';

/** The details of a credit note, with its history. Opens with the last tab. */
export function CreditNoteDetailModal({ visible, creditNote, ...props }: CreditNoteDetailModalProps) {
  const [tab, setTab] = useState<Tab>('details');
  if (!visible || !creditNote) return null;
  return <CreditNoteDetail key={creditNote.id} opened={creditNote} tab={tab} setTab={setTab} {...props} />;
}

interface CreditNoteDetailProps extends Pick<CreditNoteDetailModalProps, 'onClose' | 'onStatusUpdate'> {
  opened: CreditNote;
  tab: Tab;
  setTab: (tab: Tab) => void;
}

function CreditNoteDetail({ opened, tab, setTab, onClose, onStatusUpdate }: CreditNoteDetailProps) {
  const { role } = useSignedIn();
  const isHistory = tab === 'history';
  const { note, history, showChanged } = useCreditNoteDetail(opened, isHistory);
  const report = useCreditNoteReport(note, history);
  const [isChanging, setIsChanging] = useState(false);
  const handleUpdateStatus = () => setIsChanging(true);
  return (
    <DetailsSheet<Tab>
      title="Credit Note Details"
      onClose={onClose}
      isFixed={isHistory}
      maxHeight={760}
      tabs={{
        tabs: [
          { key: 'details', label: 'Details' },
          { key: 'history', label: `History (${history.total})` },
        ],
        value: tab,
        onChange: setTab,
      }}
      actions={[
        mayChangeCreditNote(role, note) && {
          icon: 'create-outline',
          label: 'Update Status',
          onPress: handleUpdateStatus,
        },
        { icon: 'print-outline', label: 'Print', onPress: report.handlePrint },
        (!isHistory || history.rows.length > 0) && {
          icon: 'download-outline',
          label: 'Export',
          onPress: isHistory ? report.handleExportTransactions : report.handleExportDetails,
        },
      ]}
    >
      {isHistory ? <CreditNoteHistory list={history} /> : <CreditNoteFacts note={note} />}
      {isChanging && (
        <CreditNoteStatusDialog
          note={note}
          reasonLabel="Reason for Status Change (Optional)"
          onChanged={(changed) => {
            showChanged(changed);
            onStatusUpdate?.(changed);
          }}
          onClose={() => setIsChanging(false)}
        />
      )}
    </DetailsSheet>
  );
}
