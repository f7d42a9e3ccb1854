import { useState } from 'react';
import { parseTypedNumber } from '@/utils/values/numbers';
import { Text } from '../Text';
import { TextField, type TextFieldProps } from './TextField';

interface NumberFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'right'> {
  /** The text of a form, or the number of something that keeps numbers. */
  value: string | number;
  /** Hears the text, and the number that it stands for; null when it stands for none. */
  onChange: (text: string, number: number | null) => void;
  /** Brings up the keyboard without a decimal point. */
  isWhole?: boolean;
  /** What is counted, behind the number. */
  unit?: string;
}

/** A number or an amount of money. What is typed stays as it is, whatever its owner makes of it meanwhile. */
export function NumberField(props: NumberFieldProps) {
  const { value, onChange, isWhole, unit, error, onFocus, onBlur, ...field } = props;
  const [typed, setTyped] = useState<string | null>(null);
  const [isFocused, setIsFocused] = useState(false);
  const isUnreadable = Boolean(typed?.trim()) && parseTypedNumber(typed ?? '') === null;
  return (
    <TextField
      {...field}
      inputMode={isWhole ? 'numeric' : 'decimal'}
      error={error ?? (isUnreadable && !isFocused ? 'Enter a number' : undefined)}
      value={typed ?? String(value)}
      onChange={(text) => {
        setTyped(text);
        onChange(text, parseTypedNumber(text));
      }}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        // Text that is no number stays, with its message, until it is mended.
        if (!isUnreadable) setTyped(null);
        onBlur?.(event);
      }}
      right={
        unit && (
          <Text preset="bodySmall" color="medium">
            {unit}
          </Text>
        )
      }
    />
  );
}
