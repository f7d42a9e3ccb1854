import { useEffect, useEffectEvent } from 'react';
import type { StockTransfer, TransferPayload } from '@/domain/facilities/stockTransfer';
import { useReloadWhenInDoubt } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/core/overlays';
import { TransferDetailsModal } from '../details/TransferDetailsModal';
import { StockTransferModal } from '../form/StockTransferModal';

interface SheetProps {
  /** The list behind the sheet is out of date. */
  onChanged: () => void;
  onClose: () => void;
}

export function NewTransfer({ onChanged, onClose }: SheetProps) {
  const { createTransfer } = useFacilities({ autoFetch: false });

  async function handleCreateTransfer(payload: TransferPayload) {
    await createTransfer(payload);
    onChanged();
  }

  return <StockTransferModal onSubmit={handleCreateTransfer} onClose={onClose} />;
}

/** Opens at once with what the list knows, and asks whether somebody has completed or cancelled it since. */
export function OpenTransfer({ row, onChanged, onClose }: SheetProps & { row: StockTransfer }) {
  const { userName } = useSignedIn();
  const store = useFacilities({ autoFetch: false });
  const { selectedTransfer } = store;

  async function load() {
    const failure = await store.fetchTransferById(row.id);
    if (failure) showToast(failure.message, 'error');
  }
  const open = useEffectEvent(() => {
    store.setSelectedTransfer(row);
    load();
    return store.clearSelectedTransfer;
  });
  useEffect(() => open(), []);
  useReloadWhenInDoubt(load);

  async function handleCompleteTransfer(transferId: string) {
    await store.completeTransfer(transferId, userName);
    onChanged();
  }

  async function handleCancelTransfer(transferId: string, reason: string) {
    await store.cancelTransfer(transferId, reason);
    onChanged();
  }

  return (
    <TransferDetailsModal
      transfer={selectedTransfer?.id === row.id ? selectedTransfer : row}
      onComplete={handleCompleteTransfer}
      onCancel={handleCancelTransfer}
      onClose={onClose}
    />
  );
}
