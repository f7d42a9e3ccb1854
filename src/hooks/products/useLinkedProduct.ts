import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { sameId } from '@/domain/identifier';
import type { Product } from '@/domain/products/product';
import { showToast } from '@/stores/core/overlays';

/** How long a product that was linked to stands out, in milliseconds. */
const HIGHLIGHT_TIME = 3000;

interface LinkOptions {
  /** The rows are the service's answer to what is asked. */
  isAnswered: boolean;
  foundText: string;
  /** Hears that a link has come, for a screen that may show something else just then. */
  onArrival?: () => void;
  /** Hears once that the first answer lacks the product, with its name where the link tells that. */
  onMissing: (productName?: string) => void;
}

/** The id of the product that a link to the screen names, from when its row is first there and for a little while. */
export function useLinkedProduct(rows: readonly Product[], options: LinkOptions): string | null {
  const { isAnswered, foundText, onArrival, onMissing } = options;
  const router = useRouter();
  const { productId, productName, highlight } = useLocalSearchParams<Record<string, string>>();
  const [found, setFound] = useState<string | null>(null);
  const missed = useRef<string | null>(null);
  const wanted = highlight === 'true' && productId ? productId : null;
  const isThere = wanted !== null && rows.some(({ id }) => sameId(id, wanted));
  const tellMissing = useEffectEvent(() => onMissing(productName));
  const tellArrival = useEffectEvent(() => onArrival?.());

  useEffect(() => {
    if (wanted !== null) tellArrival();
  }, [wanted]);

  useEffect(() => {
    if (isThere) {
      setFound(wanted);
      showToast(foundText, 'info');
      // The same link can be followed again.
      missed.current = null;
      router.setParams({ productId: undefined, productName: undefined, highlight: undefined });
    } else if (wanted !== null && isAnswered && missed.current !== wanted) {
      missed.current = wanted;
      tellMissing();
    }
  }, [isThere, isAnswered, wanted, foundText, router]);

  useEffect(() => {
    if (found === null) return;
    const timer = setTimeout(() => setFound(null), HIGHLIGHT_TIME);
    return () => clearTimeout(timer);
  }, [found]);

  return found;
}
