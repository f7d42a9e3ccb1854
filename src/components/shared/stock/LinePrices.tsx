import { useWindowDimensions } from 'react-native';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { Counter } from '@/components/ui/fields/numbers/Counter';
import { type StockLine, unitNames } from '@/domain/products/stockLine';
import { amountText, roundMoney } from '@/utils/values/money';

const PRICES = ['costPrice', 'sellingPrice'] as const;
const LABELS = { costPrice: 'Cost Price', sellingPrice: 'Selling Price' };

/** Room for a price of some millions. */
const PRICE_WIDTH = 120;

/** At least two decimals, or all if there are more. */
const priceText = (price: number) => (roundMoney(price) === price ? amountText(price) : String(price));

interface LinePricesProps<Line> {
  line: Line;
  onChange: (line: Line) => void;
  labels?: typeof LABELS;
  /** Shown below each field; "per piece" by default. */
  hint?: (price: number) => string;
  /** The currency symbol, beside the labels. */
  labelNote?: string;
  readOnly?: boolean;
}

/** A line's two prices per base unit. They aren't rounded, only amounts are. */
export function LinePrices<Line extends StockLine>(props: LinePricesProps<Line>) {
  const { line, onChange, labels = LABELS, hint, ...field } = props;
  const { fontScale } = useWindowDimensions();
  return (
    <FieldRow fieldWidth={PRICE_WIDTH * Math.max(1, fontScale)}>
      {PRICES.map((price) => (
        <Counter
          key={price}
          {...field}
          label={labels[price]}
          subject={line.product.name}
          allowsFractions
          format={priceText}
          hint={hint?.(line[price] ?? 0) ?? `per ${unitNames(line).pieces}`}
          value={line[price]}
          onChange={(value) => onChange({ ...line, [price]: value })}
        />
      ))}
    </FieldRow>
  );
}
