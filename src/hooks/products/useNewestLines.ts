import { useLayoutEffect, useRef } from 'react';
import type { Product } from '@/domain/products/product';
import { type Renewed, renewalText } from '@/domain/products/renewedLine';
import { useReadAnew } from '@/hooks/data/forms/useReadAnew';
import { nullIfMissing } from '@/services/core/client';
import { holdForNews } from '@/stores/core/holds';
import { showToast } from '@/stores/core/overlays';
import { notSent } from '@/utils/failures/failures';
import { readProductAnew } from './useProducts';

interface NewestLinesOptions<Line> {
  lines: readonly Line[];
  /** The line with its product as it is now. What was typed stays. */
  renewLine: (line: Line, product: Product) => Renewed<Line>;
  /** Changes the lines as they are by then. */
  change: (change: (lines: Line[]) => Line[]) => void;
  /** How many presses have come to nothing. */
  setbacks: number;
  isOpen?: boolean;
  /** Says that the lines come to something else than before. */
  tell?: (text: string) => void;
}

/**
 * Brings a form's lines up to date, which may have waited for days: their stock, prices and packs. See `useReadAnew`.
 *
 * @returns comes before the lines are sent: it waits for a reading that is under way, and fails when that has brought
 * other prices or packs than its user saw
 */
export function useNewestLines<Line extends { product: Product }>(options: NewestLinesOptions<Line>) {
  const { lines, renewLine, change, setbacks, isOpen, tell = tellInPassing } = options;
  const held = useRef(lines);
  useLayoutEffect(() => {
    held.current = lines;
  });
  const underWay = useRef<Promise<string> | null>(null);
  const isAwaited = useRef(false);

  async function readAll(): Promise<string> {
    const ids = [...new Set(held.current.map(({ product }) => product.id))];
    const newest = new Map(await Promise.all(ids.map(async (id) => [id, await readProduct(id)] as const)));
    const renewed = (line: Line) =>
      renewLine(line, newest.get(line.product.id)?.(line.product) ?? line.product);
    const text = renewalText(held.current.map(renewed));
    change((current) => current.map((line) => renewed(line).line));
    underWay.current = null;
    if (text) holdForNews();
    // A press that waits for it says so itself.
    if (text && !isAwaited.current) tell(text);
    return text;
  }

  // A refusal asks twice: it is a setback, and loads anew all that is on screen.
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

/** How the product that a line holds is brought up to date; as it is where the newest can't be had. */
async function readProduct(id: string): Promise<(held: Product) => Product> {
  try {
    const newest = await readProductAnew(id).catch(nullIfMissing);
    // One that has been deleted keeps its stock: once it is restored, the next press has to get past the form's own check.
    return (held) => newest ?? { ...held, isDeleted: true };
  } catch (failure) {
    console.warn("Error reading a line's product:", failure);
    return (held) => held;
  }
}

const tellInPassing = (text: string) => showToast(text, 'warning');
