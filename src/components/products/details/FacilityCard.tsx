import { EntryCard } from '@/components/ui/details/EntryCard';
import type { FacilityStock, Product } from '@/domain/products/product';
import { facilityStockText, unitsOf } from '@/domain/products/productStock';
import { UnitConverter } from '@/utils/units/units';
import { formatDate } from '@/utils/values/dates';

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
