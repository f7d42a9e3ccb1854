import { useRef } from 'react';
import { FacilityChoice } from '@/components/shared/search/FacilityChoice';
import { LineSearch, type LineSearchHandle } from '@/components/shared/stock/LineSearch';
import { StockLines } from '@/components/shared/stock/StockLines';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { AdjustmentType } from '@/domain/adjustments/adjustment';
import {
  adjustmentProblem,
  directionOf,
  EMPTY_ADJUSTMENT,
  type NewAdjustment,
  startAdjustmentLine,
  toAdjustment,
  totalCost,
} from '@/domain/adjustments/adjustmentForm';
import type { Product } from '@/domain/products/product';
import { totalStock } from '@/domain/products/productStock';
import { renewStockLine } from '@/domain/products/renewedLine';
import { lineText } from '@/domain/products/stockLine';
import { lookAtCount } from '@/hooks/adjustments/lookAtCount';
import { useForm } from '@/hooks/data/forms/useForm';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { useRenewedLines } from '@/hooks/products/useRenewedLines';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/ui/overlays';
import type { Money } from '@/utils/values/money';
import { AdjustmentLineFields, impactRow } from './AdjustmentLineFields';

interface AdjustmentModalProps {
  title?: string;
  onClose: () => void;
  /** If it throws, the form stays open with its lines. */
  onSubmit: (adjustment: NewAdjustment, adjustmentType: AdjustmentType) => Promise<void>;
  formatCurrency: Money;
}

/** The form to increase or decrease the stock of products in one facility. Only mount it while it is open. */
export function AdjustmentModal(props: AdjustmentModalProps) {
  const { title = 'Stock Adjustment', onClose, onSubmit, formatCurrency } = props;
  const user = useSignedIn();
  const facilities = useFacilities({ autoFetch: false });
  const form = useForm({
    initial: EMPTY_ADJUSTMENT,
    basket: 'new adjustment',
    isFilled: (values) => values.lines.length > 0,
    validate: (values) => ({ lines: adjustmentProblem(values, user) }),
    async submit(values) {
      await awaitNewest();
      const counted = await lookAtCount(values, (change) => form.renew('lines', change));
      if (!counted) return false;
      // Prices may also have changed during its question.
      await awaitNewest();
      await onSubmit(toAdjustment({ ...values, lines: counted }, user, new Date()), directionOf(counted));
      showToast('Stock adjustment created successfully');
      onClose();
    },
    onInvalid: (errors) => errors.lines && showToast(errors.lines, 'error'),
  });
  const { facility, lines } = form.values;
  const awaitNewest = useRenewedLines({
    lines,
    renewLine: (line, product) => renewStockLine(line, product, startAdjustmentLine(product).units),
    change: (change) => form.renew('lines', change),
    setbacks: form.setbacks,
  });

  const search = useRef<LineSearchHandle>(null);

  return (
    <FormSheet
      title={title}
      form={form}
      submitText="Create Adjustment"
      cancelText="Cancel"
      isIncomplete={!facility || lines.length === 0 ? form.errors.lines : facilities.loading}
      onClose={onClose}
    >
      <FacilityChoice
        label="Select Facility *"
        chosen={facility}
        onPick={(picked) => form.set('facility', picked)}
        onRemove={() => form.set('facility', null)}
        readOnly={form.isBusy}
      />
      <LineSearch
        ref={search}
        label="Add Products *"
        placeholder="Search products..."
        options={{ pause: 300 }}
        describe={describeProduct}
        lines={lines}
        start={startAdjustmentLine}
        onAdd={(added) => form.set('lines', added)}
        readOnly={form.isBusy}
      />
      <StockLines title="Selected Products" search={search} {...form.field('lines')} hasClearAll>
        {(line, onChange) => (
          <AdjustmentLineFields
            line={line}
            onChange={onChange}
            facility={facility}
            formatCurrency={formatCurrency}
            readOnly={form.isBusy}
          />
        )}
      </StockLines>
      {lines.length > 0 && (
        <DetailsRows
          rows={[impactRow('Total Cost Impact', directionOf(lines), formatCurrency(totalCost(lines)))]}
          isCompact
        />
      )}
      <TextField
        label="Description (Optional)"
        placeholder="Enter adjustment description..."
        multiline
        {...form.field('description')}
      />
    </FormSheet>
  );
}

function describeProduct(product: Product) {
  const line = startAdjustmentLine(product);
  const { packaged, unitsPerPackaging, baseUnit, packagingUnit } = line.units;
  const pack = packaged ? `\n${unitsPerPackaging} ${baseUnit}s per ${packagingUnit}` : '';
  return { title: product.name, note: `Stock: ${lineText(line, totalStock(product))}${pack}` };
}
