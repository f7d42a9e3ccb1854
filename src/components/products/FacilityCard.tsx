import type { FacilityStock, Product } from '@/domain/product';
import { facilityStockText, unitsOf } from '@/domain/productStock';
import { formatDate } from '@/utils/dates';
import { UnitConverter } from '@/utils/units';
import { EntryCard } from './EntryCard';

/** The product's stock in one facility. */
export function FacilityCard({ product, stock }: { product: Product; stock: FacilityStock }) {
  const { reorderLevel } = stock;
  const { baseUnit } = unitsOf(product);
  return (
    <EntryCard
      icon="business-outline"
      title={stock.facilityName || stock.facilityId}
      kind={stock.facilityType}
      rows={[
        ['Quantity:', facilityStockText(product, stock)],
        ['Reorder Level:', reorderLevel ? UnitConverter.formatDisplayQuantity(reorderLevel, baseUnit) : ''],
        ['Batch:', stock.batchNumber],
        ['Expires:', formatDate(stock.expirationDate)],
        ['Location:', stock.location_details],
      ]}
    />
  );
}
