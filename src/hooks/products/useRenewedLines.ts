import { useRef } from 'react';
import type { Product } from '@/domain/products/product';
import { type Renewed, renewalText } from '@/domain/products/renewedLine';
import { useReadAnew } from '@/hooks/data/forms/useReadAnew';
import { blockForNews } from '@/stores/ui/blocks';
import { showToast } from '@/stores/ui/overlays';
import { notSent } from '@/utils/failures/failures';
import { newestProducts } from './newestProducts';

interface RenewedLinesOptions<Line> {
  lines: readonly Line[];
  /** Updates a line with the newest product. What was typed stays. */
  renewLine: (line: Line, product: Product) => Renewed<Line>;
  /** Changes the current lines, at once. */
  change: (change: (lines: Line[]) => Line[]) => void;
  /** The number of failed submissions. */
  setbacks: number;
  /** Tells the user that prices or pack sizes have changed. */
  tell?: (text: string) => void;
}

/**
 * Updates the stock, prices and pack sizes in a form's lines, which may be days old. See `useReadAnew`.
 *
 * @returns a function to call last before the lines are sent: it waits for a running update, and throws if
 *   prices or pack sizes have changed since the press, such as during a question
 */
export function useRenewedLines<Line extends { product: Product }>(options: RenewedLinesOptions<Line>) {
  const { lines, renewLine, change, setbacks, tell = tellInPassing } = options;
  const underWay = useRef<Promise<void> | null>(null);

  async function readAll() {
    const newest = await newestProducts(lines.map(({ product }) => product));
    let text = '';
    change((current) => {
      const renewed = current.map((line) => renewLine(line, newest.get(line.product.id) ?? line.product));
      text = renewalText(renewed);
      return renewed.map(({ line }) => line);
    });
    underWay.current = null;
    if (!text) return;
    blockForNews();
    tell(text);
  }

  // A rejection triggers this twice: as a failed submission, and by reloading everything on screen.
  useReadAnew(() => {
    if (lines.length > 0 && !underWay.current) underWay.current = readAll();
  }, setbacks);

  return async () => {
    await underWay.current;
    change((current) => {
      // `lines` are those of the press. Since then only updates have changed them, so each is in its place.
      const renewed = lines.map((line, index) => renewLine(line, current[index]?.product ?? line.product));
      const text = renewalText(renewed);
      if (text) throw notSent(text);
      return current;
    });
  };
}

const tellInPassing = (text: string) => showToast(text, 'warning');
