import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useScanGuard } from '@/hooks/ui/useScanGuard';
import { commaIsPoint, leaveField } from '@/platform/typing';
import { usesThousandths } from '@/utils/values/money';
import { exact, parseTypedNumber, parseTypedWhole } from '@/utils/values/numbers';
import { Text } from '../../Text';
import { TextField, type TextFieldProps } from '../TextField';
import {
  cutDecimals,
  doubtHelp,
  withDoubt,
  withoutDoubt,
  withPlainDigits,
  withPointForComma,
} from '../typedText';

export interface NumberFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'right'> {
  /** A form's text, or a number from state without texts; null for empty. */
  value: string | number | null;
  /** Called with the text, in plain digits, and its number, which is null if the text is empty or invalid. */
  onChange: (text: string, number: number | null) => void;
  /** Only allows whole numbers of 0 or more. */
  isWhole?: boolean;
  /**
   * Whether "1.250" is valid: true for a weight or a rate, false for pieces, where its point may part thousands.
   * By default the field is for money, and the currency decides.
   */
  isMeasure?: boolean;
  /** More decimals can't be typed. */
  maxDecimals?: number;
  /** Formats the number when the field loses focus. */
  format?: (number: number) => string;
  /** The unit after the number. */
  unit?: string;
}

export const refusalText = (isWhole?: boolean) => (isWhole ? 'Enter a whole number' : 'Enter a number');

type Value = NumberFieldProps['value'];

/**
 * A field for a number or an amount of money. The typed text ("1.", "0.50") is kept as long as the parent has
 * the same number. If the parent limits or rejects it, the field shows that at once, so that it always
 * matches what is sent.
 */
export function NumberField(props: NumberFieldProps) {
  const { value, onChange, isWhole, isMeasure, maxDecimals, format, unit, ...rest } = props;
  const { error, onFocus, onBlur, ...field } = rest;
  const { currency } = useCurrency();
  const parse = isWhole ? parseTypedWhole : parseTypedNumber;
  const hasThousandths = !isWhole && (isMeasure ?? usesThousandths(currency));
  const plainOf = (text: string) => withDoubt(withPlainDigits(text), { hasThousandths, isMeasure });
  const [typed, setTyped] = useTypedText(value, plainOf, parse);
  const [isFocused, setIsFocused] = useState(false);
  const lastKey = useRef('');

  const shown = typed ?? write(value, format);
  const plain = plainOf(shown);
  const isRefused = Boolean(typed?.trim()) && parse(plain) === null;
  const help = isRefused ? doubtHelp(shown, parse, maxDecimals) : undefined;
  // "1," may still become a number, so there is no error while typing. "2.5" can't become a whole number.
  const isToldOff = isRefused && (!isFocused || parseTypedNumber(plain) !== null);
  // The form's own error only says that the number is missing.
  const message = help ?? error ?? (isToldOff ? refusalText(isWhole) : undefined);

  const type = (entered: string) => {
    const isPoint = !isWhole && lastKey.current === ',' && commaIsPoint();
    lastKey.current = '';
    const pointed = isPoint ? withPointForComma(shown, entered) : entered;
    const cut = maxDecimals === undefined ? pointed : cutDecimals(pointed, plainOf(pointed), maxDecimals);
    // One more digit after a refused "150.000" must not make "150.00" of it.
    const text = isRefused && cut !== pointed && pointed.startsWith(shown) ? shown : cut;
    setTyped(text);
    const given = plainOf(text);
    onChange(given, parse(given));
  };

  const scanGuard = useScanGuard({ shown, typed, plain, value }, (before) => {
    const given = typeof before.value === 'string' ? before.value : before.plain;
    // Not the shown text: as typed, a shown "1.125" cartons would be in doubt.
    setTyped(before.typed);
    // The parent's number may have more decimals than its text.
    onChange(given, typeof before.value === 'number' ? before.value : parse(given));
  });

  return (
    <TextField
      selectTextOnFocus
      {...field}
      inputMode={field.inputMode ?? (isWhole ? 'numeric' : 'decimal')}
      error={message}
      value={shown}
      onChange={type}
      // Pasted text has no key press.
      onKeyPress={(event) => {
        lastKey.current = event.nativeEvent.key;
        if (!field.readOnly) scanGuard.followKey(event);
      }}
      onSubmitEditing={(event) => {
        if (field.blurOnSubmit !== false) leaveField(event.target);
        field.onSubmitEditing?.(event);
      }}
      onFocus={(event) => {
        setIsFocused(true);
        scanGuard.startAnew();
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        // Invalid text is kept with its error until it is corrected.
        if (!isRefused) setTyped(null);
        onBlur?.(event);
      }}
      right={
        unit && (
          <Text preset="bodySmall" color="medium" style={field.isCompact && styles.inset}>
            {unit}
          </Text>
        )
      }
    />
  );
}

function write(value: Value, format?: (number: number) => string): string {
  if (value === null) return '';
  const number = typeof value === 'string' ? parseTypedNumber(value) : value;
  return format && number !== null ? format(number) : withoutDoubt(String(value));
}

/** The typed text, until the parent sets another value. */
function useTypedText(
  value: Value,
  plainOf: (text: string) => string,
  parse: (text: string) => number | null,
) {
  const [typed, setTyped] = useState<{ text: string; answer?: Value } | null>(() =>
    // Only a user enters what is no number: the field was left with it, such as for a sale's next step.
    typeof value === 'string' && parseTypedNumber(value) === null
      ? { text: write(value), answer: value }
      : null,
  );
  if (typed && !Object.is(typed.answer, value)) {
    const plain = plainOf(typed.text);
    const isTaken = typed.answer === undefined && agrees(value, plain, parse(plain));
    setTyped(isTaken ? { text: typed.text, answer: value } : null);
  }
  return [typed?.text ?? null, (text: string | null) => setTyped(text === null ? null : { text })] as const;
}

function agrees(value: Value, text: string, number: number | null): boolean {
  if (typeof value === 'string') return value === text;
  return number === null || (value !== null && exact(value) === exact(number));
}

// Compact fields have almost no padding.
const styles = StyleSheet.create({ inset: { marginRight: 4 } });
