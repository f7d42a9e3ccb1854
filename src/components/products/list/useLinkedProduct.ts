import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { showToast } from '@/components/ui/overlay/overlays';
import { sameId } from '@/domain/identifier';
import type { Product } from '@/domain/products/product';

/** How long a product that was linked to stands out, in milliseconds. */
const HIGHLIGHT_TIME = 3000;

/** The id of the product that a link to the tab names, from when its row is first there and for a little while. */
export function useLinkedProduct(rows: readonly Product[]): string | null {
  const router = useRouter();
  const { productId, highlight } = useLocalSearchParams<{ productId?: string; highlight?: string }>();
  const [found, setFound] = useState<string | null>(null);
  const wanted = highlight === 'true' && productId ? productId : null;
  const isThere = wanted !== null && rows.some(({ id }) => sameId(id, wanted));

  useEffect(() => {
    if (!isThere) return;
    setFound(wanted);
    showToast('Product found!', 'info');
    // The same link can be followed again.
    router.setParams({ productId: undefined, highlight: undefined });
  }, [isThere, wanted, router]);

  useEffect(() => {
    if (found === null) return;
    const timer = setTimeout(() => setFound(null), HIGHLIGHT_TIME);
    return () => clearTimeout(timer);
  }, [found]);

  return found;
}
