import { type RefObject, useState } from 'react';
import { ProductFormModal } from '@/components/products/form/ProductFormModal';
import { LinePrices } from '@/components/shared/stock/LinePrices';
import { LineQuantity } from '@/components/shared/stock/LineQuantity';
import { LineSearch, type LineSearchHandle } from '@/components/shared/stock/LineSearch';
import { StockLines } from '@/components/shared/stock/StockLines';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import type { Product } from '@/domain/products/product';
import { stockText, unitsOf } from '@/domain/products/productStock';
import { packBadge, type StockLine, startLine, unitNames } from '@/domain/products/stockLine';
import { shownLines } from '@/domain/shared/shownLines';
import { type OrderType, quantityProblem } from '@/domain/supplies/orderForm';
import { useProducts } from '@/hooks/products/useProducts';
import { useCurrency } from '@/hooks/session/useCurrency';
import { shortCount } from '@/utils/units/units';
import { getCurrencySymbol } from '@/utils/values/money';
import { counted } from '@/utils/values/texts';
import type { OrderFormState } from './useOrderForm';

interface OrderPartProps {
  form: OrderFormState;
  search: RefObject<LineSearchHandle | null>;
}

/** Adds a product to the order, or creates a missing one. */
export function OrderProductSearch({ form, search }: OrderPartProps) {
  const { formatCurrency } = useCurrency();
  const { createProduct } = useProducts({ autoFetch: false });
  const [missing, setMissing] = useState<string | null>(null);

  /** The service also searches fields that the rows don't show. */
  const showsText = ({ name, barcode }: Product, text: string) =>
    [name, barcode].some((word) => word.toLowerCase().includes(text.toLowerCase()));
  function describe(product: Product) {
    const { packaged, unitsPerPackaging, baseUnit, packagingUnit } = unitsOf(product);
    const pack = packaged ? ` | ${shortCount(unitsPerPackaging, baseUnit)}/${packagingUnit}` : '';
    return {
      title: product.name,
      note: `Stock: ${stockText(product)} | Cost: ${formatCurrency(product.costPrice)}${pack}`,
    };
  }

  return (
    <>
      <LineSearch
        ref={search}
        label="Search and Add Products"
        placeholder="Search by product name or barcode..."
        limit={10}
        offers={showsText}
        options={{ pause: 400 }}
        describe={describe}
        countText={(count) => `Found ${counted(count, 'product')}`}
        lines={form.values.lines}
        start={startLine}
        onAdd={(lines) => form.change({ lines })}
        onCreate={setMissing}
        createNote="Product not found - Click to create new product"
        readOnly={form.isBusy}
      />
      {missing !== null && (
        <ProductFormModal
          searched={missing}
          onSubmit={createProduct}
          onProductCreated={() => search.current?.reload()}
          onClose={() => setMissing(null)}
        />
      )}
    </>
  );
}

const PRICE_LABELS = { costPrice: 'Cost Price:', sellingPrice: 'Selling Price:' };

/** The products of the order with quantities and prices, and their total. */
export function OrderLines({ form, search, orderType }: OrderPartProps & { orderType: OrderType }) {
  const { currency, formatCurrency } = useCurrency();
  const { lines } = form.values;
  const amountOf = ({ quantity, costPrice }: StockLine) => (quantity ?? 0) * (costPrice ?? 0);
  const shown = shownLines(lines, amountOf, { total: form.total }).lines;
  const priceHint = (line: StockLine) => (price: number) => {
    const { pieces, packs } = unitNames(line);
    const { packaged, unitsPerPackaging } = line.units;
    return `per ${pieces}${packaged ? `\nper ${packs}: ${formatCurrency(price * unitsPerPackaging)}` : ''}`;
  };
  return (
    <>
      <StockLines
        title="Selected Products"
        search={search}
        value={lines}
        onChange={(lines) => form.change({ lines })}
        badge={packBadge}
        readOnly={form.isBusy}
      >
        {(line, onChange) => {
          const field = { line, onChange, readOnly: form.isBusy };
          return (
            <>
              <LineQuantity {...field} label="Qty:" error={quantityProblem(orderType, line)} />
              <LinePrices
                {...field}
                labels={PRICE_LABELS}
                hint={priceHint(line)}
                labelNote={getCurrencySymbol(currency)}
              />
              <DetailsRows
                isCompact
                rows={[
                  { label: 'Current Stock:', value: stockText(line.product) },
                  { label: 'Total:', value: formatCurrency(shown[lines.indexOf(line)]?.lineTotal ?? 0) },
                ]}
              />
            </>
          );
        }}
      </StockLines>
      {lines.length > 0 && (
        <DetailsRows
          isCompact
          rows={[
            { label: 'Total:', value: formatCurrency(form.total), isStrong: true },
            form.applied > 0 && {
              label: 'Credit:',
              value: `-${formatCurrency(form.applied)}`,
              color: 'warning',
            },
          ]}
        />
      )}
    </>
  );
}
