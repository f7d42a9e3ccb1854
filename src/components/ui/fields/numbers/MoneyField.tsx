import { amountText } from '@/utils/values/money';
import { NumberField, type NumberFieldProps } from './NumberField';

/** An amount of money: at most two decimals, padded to two when the field loses focus. */
export function MoneyField(props: Omit<NumberFieldProps, 'isWhole' | 'maxDecimals' | 'format'>) {
  return <NumberField placeholder="0.00" maxDecimals={2} format={amountText} {...props} />;
}
