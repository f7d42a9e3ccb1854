import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isClear, showToast, useOverlays } from '@/stores/ui/overlays';
import { useLoad } from './useLoad';

/**
 * Loads a record by its id when its row is pressed, for its details. The last press wins. If loading fails, a
 * toast is shown and nothing opens, nor does it if the user has opened something else in the meantime.
 *
 * @param missing the message if the service has no such record
 */
export function useOpenedRecord<Row>(read: (id: string) => Promise<Row | null>, missing: string) {
  // Each press loads it again, since the record may have changed.
  const [{ id, presses }, setWanted] = useState({ id: '', presses: 0 });
  const open = (id: string) => setWanted((last) => ({ id, presses: last.presses + 1 }));
  const close = () => open('');

  const isOpen = useRef(false);
  async function ask() {
    const record = await read(id);
    if (!record) throw new Error(missing);
    // If the details are already open, they are only updated.
    if (!isOpen.current && !isClear(useOverlays.getState())) close();
    return record;
  }
  const { data, failure } = useLoad(id ? `${id} ${presses}` : null, ask);

  useEffect(() => {
    isOpen.current = data !== undefined;
  }, [data]);

  const giveUp = useEffectEvent((message: string) => {
    // Open details stay open if the reload fails.
    if (data) return;
    showToast(message, 'error');
    close();
  });
  useEffect(() => {
    if (failure) giveUp(failure.message);
  }, [failure]);

  return { record: data ?? null, openingId: data ? '' : id, open, close };
}
