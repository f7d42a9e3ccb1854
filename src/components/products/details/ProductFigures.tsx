import type { DetailsRow } from '@/components/ui/details/DetailsRows';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import type { Product } from '@/domain/products/product';
import { type Profit, stockFigures } from '@/domain/products/productFigures';
import { stockText, thresholdText, unitsOf } from '@/domain/products/productStock';
import { useCurrency } from '@/hooks/session/useCurrency';
import { UnitConverter } from '@/utils/units/units';
import { formatDate } from '@/utils/values/dates';
import { percentText } from '@/utils/values/numbers';

/** The cards with the product's stock, prices and profit. */
export function ProductFigures({ product }: { product: Product }) {
  const { formatCurrency: money } = useCurrency();
  const { packaged, baseUnit, packagingUnit } = unitsOf(product);
  const { costValue, retailValue, retailProfit, wholesaleProfit, ...perPack } = stockFigures(product);
  const pack = UnitConverter.getPackagingUnitName(1, packagingUnit);
  // The section omits rows without a value.
  const ifAny = (amount = 0) => (amount > 0 ? money(amount) : '');

  const profitRow = (label: string, { amount, margin }: Profit): DetailsRow => ({
    label,
    value: `${money(amount)} (${percentText(margin)})`,
    color: amount < 0 ? 'danger' : 'success',
  });

  return (
    <>
      <DetailsSection
        title="Stock Information"
        rows={[
          { label: 'Total Quantity', value: stockText(product) },
          { label: 'Base Unit', value: baseUnit },
          { label: 'Unit Type', value: packaged ? 'Packaged' : 'Simple' },
          { label: 'Packaging Unit', value: packaged ? packagingUnit : '' },
          { label: 'Low Stock Threshold', value: thresholdText(product) },
          { label: 'Batch Number', value: product.batchNumber },
          { label: 'Expiration Date', value: formatDate(product.expirationDate) },
        ]}
      />
      <DetailsSection
        title="Pricing"
        rows={[
          { label: `Cost Price (per ${baseUnit})`, value: money(product.costPrice) },
          { label: `Selling Price (per ${baseUnit})`, value: money(product.sellingPrice) },
          { label: `Wholesale Price (per ${baseUnit})`, value: ifAny(product.wholesalePrice) },
          { label: `Price per ${pack}`, value: packaged ? money(perPack.pricePerPack) : '' },
          { label: `Wholesale per ${pack}`, value: ifAny(perPack.wholesalePerPack) },
        ]}
      />
      <DetailsSection
        title="Profit Analysis"
        isWhole
        rows={[
          { label: 'Total Cost Value', value: money(costValue) },
          { label: 'Total Retail Value', value: money(retailValue) },
          profitRow('Retail Profit', retailProfit),
          ...(wholesaleProfit ? [profitRow('Wholesale Profit', wholesaleProfit)] : []),
        ]}
      />
    </>
  );
}
