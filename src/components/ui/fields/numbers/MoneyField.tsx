import { amountText } from '@/utils/values/money';
import { NumberField, type NumberFieldProps } from './NumberField';

/** An amount that is paid or moved: two decimals at most, and written out in full once the field is left. */
export function MoneyField(props: Omit<NumberFieldProps, 'isWhole' | 'maxDecimals' | 'format'>) {
  return <NumberField placeholder="0.00" maxDecimals={2} format={amountText} {...props} />;
}
