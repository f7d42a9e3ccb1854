import type { DetailsRow } from '@/components/ui/details/DetailsRows';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { isTaxed, type Tax } from '@/domain/shared/checkout';

interface TaxSwitchProps {
  tax: Tax;
  value: boolean;
  onChange: (applyTax: boolean) => void;
  readOnly: boolean;
}

/** An empty row in place of the removed tax, at the summary's end, so that the switch below doesn't move. */
export const roomForTax = (entries: { applyTax: boolean }, tax: Tax): DetailsRow | false =>
  tax.isEnabled && !isTaxed(entries, tax) && { label: '', value: '\u00a0' };

/** Removes the tax from one bill. Hidden if the business doesn't charge any. */
export function TaxSwitch({ tax, value, onChange, readOnly }: TaxSwitchProps) {
  if (!tax.isEnabled) return null;
  return (
    <SwitchRow
      label={`Apply ${tax.name || 'Tax'} (${tax.percent}%)`}
      hint={value ? undefined : 'Tax disabled for this transaction'}
      hintColor="warning"
      value={value}
      readOnly={readOnly}
      onChange={onChange}
    />
  );
}
