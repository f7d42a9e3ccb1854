import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { exact, parseTypedNumber, parseTypedWhole } from '@/utils/values/numbers';
import { Text } from '../../Text';
import { TextField, type TextFieldProps } from '../TextField';
import { cutDecimals, hasCommaKeyOnly, withPointForComma } from '../typedText';

export interface NumberFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'right'> {
  /** The text of a form, or the number of something that keeps numbers; null for none. */
  value: string | number | null;
  /** Hears the text, and the number that it stands for; null when it is empty or refused. */
  onChange: (text: string, number: number | null) => void;
  /** Takes whole numbers from 0 up and refuses all others. */
  isWhole?: boolean;
  /** Further decimals can't be typed. */
  maxDecimals?: number;
  /** How the number is written once the field is left. */
  format?: (number: number) => string;
  /** What is counted, behind the number. */
  unit?: string;
}

export const refusalText = (isWhole?: boolean) => (isWhole ? 'Enter a whole number' : 'Enter a number');

type Value = NumberFieldProps['value'];

/**
 * A number or an amount of money. What is typed stays as it is ("1.", "0.50") as long as its owner holds that number.
 * An owner that caps or refuses it is shown at once: what is sent is what the field shows.
 */
export function NumberField(props: NumberFieldProps) {
  const { value, onChange, isWhole, maxDecimals, format, unit, error, onFocus, onBlur, ...field } = props;
  const parse = isWhole ? parseTypedWhole : parseTypedNumber;
  const [typed, setTyped] = useTypedText(value, parse);
  const [isFocused, setIsFocused] = useState(false);
  const lastKey = useRef('');

  const shown = typed ?? write(value, format);
  const isRefused = Boolean(typed?.trim()) && parse(shown) === null;
  // "1," may still become a number, so it is left in peace while it is typed. "2.5" won't become a whole one.
  const isToldOff = isRefused && (!isFocused || parseTypedNumber(shown) !== null);

  const type = (entered: string) => {
    const isPoint = lastKey.current === ',' && hasCommaKeyOnly();
    lastKey.current = '';
    const pointed = isPoint ? withPointForComma(shown, entered) : entered;
    const text = maxDecimals === undefined ? pointed : cutDecimals(pointed, maxDecimals);
    setTyped(text);
    onChange(text, parse(text));
  };

  return (
    <TextField
      {...field}
      inputMode={field.inputMode ?? (isWhole ? 'numeric' : 'decimal')}
      error={error ?? (isToldOff ? refusalText(isWhole) : undefined)}
      value={shown}
      onChange={type}
      // Pasting presses no key.
      onKeyPress={({ nativeEvent }) => {
        lastKey.current = nativeEvent.key;
      }}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        // Refused text stays, with its message, until it is mended.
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

/** The text that was typed, until the owner answers it with another value or changes that later. */
function useTypedText(value: Value, parse: (text: string) => number | null) {
  const [typed, setTyped] = useState<{ text: string; answer?: Value } | null>(null);
  if (typed && !Object.is(typed.answer, value)) {
    const isTaken = typed.answer === undefined && agrees(value, typed.text, parse(typed.text));
    setTyped(isTaken ? { text: typed.text, answer: value } : null);
  }
  return [typed?.text ?? null, (text: string | null) => setTyped(text === null ? null : { text })] as const;
}

function agrees(value: Value, text: string, number: number | null): boolean {
  if (typeof value === 'string') return value === text;
  return number === null || (value !== null && exact(value) === exact(number));
}

// A compact field has hardly any padding of its own.
const styles = StyleSheet.create({ inset: { marginRight: 4 } });
