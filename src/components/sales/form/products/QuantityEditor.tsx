import { Counter } from '@/components/ui/fields/numbers/Counter';
import { PackFields } from '@/components/ui/fields/numbers/PackFields';
import {
  displayQuantity,
  isSoldInPacks,
  packCountOf,
  packFigure,
  packLabels,
  type SaleLine,
  type UnitMode,
} from '@/domain/sales/form/saleLine';
import type { PackCount } from '@/utils/units/packCount';

interface QuantityEditorProps {
  line: SaleLine;
  mode: UnitMode;
  problem?: string;
  onChange: (entered: number | PackCount | null) => void;
}

export function QuantityEditor({ line, mode, problem, onChange }: QuantityEditorProps) {
  const { product, refused } = line;
  const inPacks = isSoldInPacks(product);
  if (inPacks && mode === 'units') {
    return (
      <PackFields
        hasButtons
        isCompact
        subject={product.name}
        allowsFractions={product.allowFractionalQuantity}
        labels={packLabels(product)}
        value={packCountOf(line)}
        // What is no number, its own field says.
        error={refused ? undefined : problem}
        onChange={onChange}
      />
    );
  }
  return (
    <Counter
      label="Quantity"
      subject={product.name}
      isCompact
      // Whether a figure comes to whole units is for the basket to say: half a box of twelve does.
      allowsFractions
      inputMode={product.allowFractionalQuantity ? 'decimal' : 'numeric'}
      step={product.allowFractionalQuantity ? 0.5 : 1}
      format={inPacks ? packFigure : undefined}
      value={refused ? refused.value : displayQuantity(line)}
      error={problem}
      onChange={onChange}
    />
  );
}
