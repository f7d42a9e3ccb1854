import { useEffect, useEffectEvent } from 'react';
import type { Product } from '@/domain/products/product';
import { useReloadWhenInDoubt } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { ProductService } from '@/services/products/product.service';
import { withinSession } from '@/utils/sessionScope';

/**
 * Brings the stock of a form's lines up to date: when the form opens with lines from before, and after a change that was
 * refused or may have gone through. All else in a line stays as it was entered.
 *
 * @param renew changes the lines as they are by then
 */
export function useLineStock<Line extends { product: Product }>(
  lines: readonly Line[],
  renew: (change: (lines: Line[]) => Line[]) => void,
  isOpen = true,
) {
  const { tenantId, subLocationId } = useSignedIn();

  async function read(productId: string) {
    const { facilityBreakdown } = await withinSession(
      ProductService.getProductById(tenantId, productId, subLocationId),
    );
    renew((current) =>
      current.map((line) =>
        line.product.id === productId ? { ...line, product: { ...line.product, facilityBreakdown } } : line,
      ),
    );
  }

  const readAll = useEffectEvent(() => {
    for (const id of new Set(lines.map(({ product }) => product.id)))
      read(id).catch((failure) => console.warn("Error reading a line's stock:", failure));
  });
  useReloadWhenInDoubt(() => isOpen && readAll());
  useEffect(() => {
    if (isOpen) readAll();
  }, [isOpen]);
}
