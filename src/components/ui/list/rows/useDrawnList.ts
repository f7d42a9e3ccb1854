import { useEffect, useState } from 'react';

/**
 * The state of a list to draw. A further page waits for the start of the next frame: it comes at any moment of a scroll,
 * and drawn at once, together with the counts around the list, it would make that scroll stumble. Every other change is
 * drawn at once, so a row that has gone or changed is never seen.
 */
export function useDrawnList<List extends { rows: readonly unknown[] }>(list: List): List {
  const [drawn, setDrawn] = useState(list);
  const isWaiting = continues(drawn.rows, list.rows);
  if (!isWaiting && drawn !== list) setDrawn(list);

  useEffect(() => {
    if (!isWaiting) return;
    const frame = requestAnimationFrame(() => setDrawn(list));
    return () => cancelAnimationFrame(frame);
  }, [isWaiting, list]);

  return isWaiting ? drawn : list;
}

function continues(start: readonly unknown[], rows: readonly unknown[]): boolean {
  return start.length > 0 && start.length < rows.length && start.every((row, index) => row === rows[index]);
}
