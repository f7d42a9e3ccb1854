import { EntryCard } from '@/components/ui/details/EntryCard';
import type { PriceHistoryEntry, Product } from '@/domain/products/product';
import { unitsOf } from '@/domain/products/productStock';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDateTime } from '@/utils/values/dates';

/** One change of the product's prices. */
export function PriceHistoryItem({ product, change }: { product: Product; change: PriceHistoryEntry }) {
  const { formatCurrency: money } = useCurrency();
  const { baseUnit } = unitsOf(product);
  const step = (from: string, to: string) => `${from} → ${to} / ${baseUnit}`;
  const { oldWholesalePrice, newWholesalePrice } = change;
  const hasWholesale = oldWholesalePrice !== 0 && newWholesalePrice !== 0;
  return (
    <EntryCard
      icon="pricetag-outline"
      title={formatDateTime(change.createdAt)}
      kind={change.changeType}
      rows={[
        ['Cost:', step(money(change.oldCostPrice), money(change.newCostPrice))],
        ['Selling:', step(money(change.oldSellingPrice), money(change.newSellingPrice))],
        ['Wholesale:', hasWholesale ? step(money(oldWholesalePrice), money(newWholesalePrice)) : ''],
        ['Changed By:', change.changedBy || 'system'],
        ['Comment:', change.comment],
      ]}
    />
  );
}
