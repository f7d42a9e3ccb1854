import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isClear, showToast, useOverlays } from '@/stores/core/overlays';
import { useLoad } from './useLoad';

/**
 * The record whose details a list shows, read by its id when its row is pressed. The row pressed last wins; when the
 * reading fails, the user is told and nothing opens. Nor does it over whatever else the user has opened meanwhile.
 */
export function useOpenedRecord<Row>(read: (id: string) => Promise<Row | null>, fallback: string) {
  // Each press is a question of its own: the record may have changed since it was last open.
  const [{ id, presses }, setWanted] = useState({ id: '', presses: 0 });
  const open = (id: string) => setWanted((last) => ({ id, presses: last.presses + 1 }));
  const close = () => open('');

  const isOpen = useRef(false);
  async function ask() {
    const record = await read(id);
    if (!record) throw new Error(fallback);
    // What is open already is only read anew.
    if (!isOpen.current && !isClear(useOverlays.getState())) close();
    return record;
  }
  const { data, failure } = useLoad(id ? `${id} ${presses}` : null, ask, fallback);

  useEffect(() => {
    isOpen.current = data !== undefined;
  }, [data]);

  const giveUp = useEffectEvent((message: string) => {
    // What is open stays open when it can't be read anew.
    if (data) return;
    showToast(message, 'error');
    close();
  });
  useEffect(() => {
    if (failure) giveUp(failure.message);
  }, [failure]);

  return { record: data ?? null, openingId: data ? '' : id, open, close };
}
