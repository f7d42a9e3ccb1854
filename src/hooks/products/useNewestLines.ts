import { useRef } from 'react';
import type { Product } from '@/domain/products/product';
import { type Renewed, renewalText } from '@/domain/products/renewedLine';
import { useReadAnew } from '@/hooks/data/forms/useReadAnew';
import { holdForNews } from '@/stores/core/holds';
import { showToast } from '@/stores/core/overlays';
import { notSent } from '@/utils/failures/failures';
import { newestProducts } from './newestProducts';

interface NewestLinesOptions<Line> {
  lines: readonly Line[];
  /** Updates a line with the newest product. What was typed stays. */
  renewLine: (line: Line, product: Product) => Renewed<Line>;
  /** Changes the current lines, at once. */
  change: (change: (lines: Line[]) => Line[]) => void;
  /** The number of failed submissions. */
  setbacks: number;
  isOpen?: boolean;
  /** Tells the user that prices or pack sizes have changed. */
  tell?: (text: string) => void;
}

/**
 * Updates the stock, prices and pack sizes in a form's lines, which may be days old. See `useReadAnew`.
 *
 * @returns a function to call before the lines are sent: it waits for a running update, and throws if prices
 *   or pack sizes have changed
 */
export function useNewestLines<Line extends { product: Product }>(options: NewestLinesOptions<Line>) {
  const { lines, renewLine, change, setbacks, isOpen, tell = tellInPassing } = options;
  const underWay = useRef<Promise<string> | null>(null);
  const isAwaited = useRef(false);

  async function readAll(): Promise<string> {
    const newest = await newestProducts(lines.map(({ product }) => product));
    let text = '';
    change((current) => {
      const renewed = current.map((line) => renewLine(line, newest.get(line.product.id) ?? line.product));
      text = renewalText(renewed);
      return renewed.map(({ line }) => line);
    });
    underWay.current = null;
    if (text) holdForNews();
    // If a press is waiting for it, that one reports the change.
    if (text && !isAwaited.current) tell(text);
    return text;
  }

  // A rejection triggers this twice: as a failed submission, and by reloading everything on screen.
  useReadAnew(
    () => {
      if (lines.length > 0 && !underWay.current) underWay.current = readAll();
    },
    setbacks,
    isOpen,
  );

  return async () => {
    isAwaited.current = true;
    const text = await underWay.current;
    isAwaited.current = false;
    if (text) throw notSent(text);
  };
}

const tellInPassing = (text: string) => showToast(text, 'warning');
