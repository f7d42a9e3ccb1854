import { useEffect, useState } from 'react';

/**
 * The rows to draw. Those that join the end of the list wait for the start of the next frame: a page comes at any moment
 * of a scroll, and drawn at once, together with the counts around the list, it would make that scroll stumble.
 * Every other change is drawn at once, so a row that has gone or changed is never seen.
 */
export function useDrawnRows<Row>(rows: readonly Row[]): readonly Row[] {
  const [drawn, setDrawn] = useState(rows);
  const isWaiting = continues(drawn, rows);
  if (!isWaiting && drawn !== rows) setDrawn(rows);

  useEffect(() => {
    if (!isWaiting) return;
    const frame = requestAnimationFrame(() => setDrawn(rows));
    return () => cancelAnimationFrame(frame);
  }, [isWaiting, rows]);

  return isWaiting ? drawn : rows;
}

function continues<Row>(start: readonly Row[], rows: readonly Row[]): boolean {
  return start.length > 0 && start.length < rows.length && start.every((row, index) => row === rows[index]);
}
