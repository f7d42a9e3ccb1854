import { useEffect, useState } from 'react';

/**
 * The list to render. Further pages wait until the next frame: they arrive while the user scrolls, and
 * rendering them at once, with the counts around the list, would drop frames. All other changes are rendered
 * at once, so that deleted or old rows are never visible.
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
