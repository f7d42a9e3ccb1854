import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { sameId } from '@/domain/identifier';
import type { Product } from '@/domain/products/product';
import { showToast } from '@/stores/ui/overlays';

/** How long a linked product is highlighted, in milliseconds. */
const HIGHLIGHT_TIME = 3000;

interface LinkOptions {
  /** The rows match the current query. */
  isAnswered: boolean;
  foundText: string;
  /** Called when a link arrives, since the screen may be showing something else. */
  onArrival?: () => void;
  /** Called once if the first response lacks the product, with its name if the link includes it. */
  onMissing: (productName?: string) => void;
}

/** The id of the product in a link to the screen, for a short time after its row has appeared. */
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
      // The same link may be opened again.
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
