import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '@/stores/core/overlays';
import { useLoad } from './useLoad';

/**
 * The record whose details a list shows, read by its id when its row is pressed. The row pressed last wins; when the
 * reading fails, the user is told and nothing opens.
 */
export function useOpenedRecord<Row>(read: (id: string) => Promise<Row | null>, fallback: string) {
  // Each press is a question of its own: the record may have changed since it was last open.
  const [{ id, presses }, setWanted] = useState({ id: '', presses: 0 });
  const open = (id: string) => setWanted((last) => ({ id, presses: last.presses + 1 }));
  const close = () => open('');

  async function ask() {
    const record = await read(id);
    if (!record) throw new Error(fallback);
    return record;
  }
  const { data, failure } = useLoad(id ? `${id} ${presses}` : null, ask, fallback);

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
