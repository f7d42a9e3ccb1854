import { EntryCard } from '@/components/ui/details/EntryCard';
import type { PriceHistoryEntry, Product } from '@/domain/products/product';
import { unitsOf } from '@/domain/products/productStock';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDateTime } from '@/utils/values/dates';

/** One change of the product's prices. */
export function PriceHistoryItem({ product, change }: { product: Product; change: PriceHistoryEntry }) {
  const { formatCurrency: money } = useCurrency();
  const { baseUnit } = unitsOf(product);
  const step = (from: number, to: number) => `${money(from)} → ${money(to)} / ${baseUnit}`;
  const { oldWholesalePrice, newWholesalePrice } = change;
  const hasWholesale = oldWholesalePrice !== 0 && newWholesalePrice !== 0;
  return (
    <EntryCard
      icon="pricetag-outline"
      title={formatDateTime(change.createdAt)}
      kind={change.changeType}
      rows={[
        ['Cost:', step(change.oldCostPrice, change.newCostPrice)],
        ['Selling:', step(change.oldSellingPrice, change.newSellingPrice)],
        ['Wholesale:', hasWholesale ? step(oldWholesalePrice, newWholesalePrice) : ''],
        ['Changed By:', change.changedBy || 'system'],
        ['Comment:', change.comment],
      ]}
    />
  );
}
