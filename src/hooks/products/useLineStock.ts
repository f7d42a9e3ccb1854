import { useEffect, useEffectEvent, useRef } from 'react';
import type { Product } from '@/domain/products/product';
import { useReloadWhenInDoubt } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { nullIfMissing } from '@/services/core/client';
import { readProductAnew } from './useProducts';

/**
 * Brings the stock of a form's lines up to date: when the form opens with lines from before, after a change that was
 * refused or may have gone through, and after each press that came to nothing, since the form itself may have refused
 * goods that have come in by now. All else in a line stays as it was entered.
 *
 * @param renew changes the lines as they are by then
 * @param setbacks how many presses have come to nothing
 */
export function useLineStock<Line extends { product: Product }>(
  lines: readonly Line[],
  renew: (change: (lines: Line[]) => Line[]) => void,
  setbacks: number,
  isOpen = true,
) {
  // A refusal asks twice: it is a setback, and loads anew all that is on screen.
  const underWay = useRef(new Set<string>());

  async function read(productId: string) {
    const product = await readProductAnew(productId).catch(nullIfMissing);
    // Of what has been deleted there is nothing left, by which the form tells which line is at fault.
    const facilityBreakdown = !product || product.isDeleted ? {} : product.facilityBreakdown;
    renew((current) =>
      current.map((line) =>
        line.product.id === productId ? { ...line, product: { ...line.product, facilityBreakdown } } : line,
      ),
    );
  }

  const readAll = useEffectEvent(() => {
    for (const id of new Set(lines.map(({ product }) => product.id))) {
      if (underWay.current.has(id)) continue;
      underWay.current.add(id);
      read(id)
        .catch((failure) => console.warn("Error reading a line's stock:", failure))
        .then(() => underWay.current.delete(id));
    }
  });
  useReloadWhenInDoubt(() => isOpen && readAll());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each setback is a reason to look again.
  useEffect(() => {
    if (isOpen) readAll();
  }, [isOpen, setbacks]);
}
