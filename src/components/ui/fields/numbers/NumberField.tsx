import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { commaIsPoint } from '@/platform/typing';
import { exact, parseTypedNumber, parseTypedWhole } from '@/utils/values/numbers';
import { Text } from '../../Text';
import { TextField, type TextFieldProps } from '../TextField';
import { cutDecimals, withPlainDigits, withPointForComma } from '../typedText';

export interface NumberFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'right'> {
  /** A form's text, or a number from state without texts; null for empty. */
  value: string | number | null;
  /** Called with the text, in plain digits, and its number, which is null if the text is empty or invalid. */
  onChange: (text: string, number: number | null) => void;
  /** Only allows whole numbers of 0 or more. */
  isWhole?: boolean;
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
  const { value, onChange, isWhole, maxDecimals, format, unit, error, onFocus, onBlur, ...field } = props;
  const parse = isWhole ? parseTypedWhole : parseTypedNumber;
  const [typed, setTyped] = useTypedText(value, parse);
  const [isFocused, setIsFocused] = useState(false);
  const lastKey = useRef('');

  const shown = typed ?? write(value, format);
  const plain = withPlainDigits(shown);
  const isRefused = Boolean(typed?.trim()) && parse(plain) === null;
  // "1," may still become a number, so there is no error while typing. "2.5" can't become a whole number.
  const isToldOff = isRefused && (!isFocused || parseTypedNumber(plain) !== null);

  const type = (entered: string) => {
    const isPoint = !isWhole && lastKey.current === ',' && commaIsPoint();
    lastKey.current = '';
    const pointed = isPoint ? withPointForComma(shown, entered) : entered;
    const text = maxDecimals === undefined ? pointed : cutDecimals(pointed, maxDecimals);
    setTyped(text);
    const given = withPlainDigits(text);
    onChange(given, parse(given));
  };

  return (
    <TextField
      {...field}
      inputMode={field.inputMode ?? (isWhole ? 'numeric' : 'decimal')}
      error={error ?? (isToldOff ? refusalText(isWhole) : undefined)}
      value={shown}
      onChange={type}
      // Pasted text has no key press.
      onKeyPress={({ nativeEvent }) => {
        lastKey.current = nativeEvent.key;
      }}
      onFocus={(event) => {
        setIsFocused(true);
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
  return format && number !== null ? format(number) : String(value);
}

/** The typed text, until the parent sets another value. */
function useTypedText(value: Value, parse: (text: string) => number | null) {
  const [typed, setTyped] = useState<{ text: string; answer?: Value } | null>(null);
  if (typed && !Object.is(typed.answer, value)) {
    const plain = withPlainDigits(typed.text);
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
