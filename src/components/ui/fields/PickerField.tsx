import { useState } from 'react';
import { type PickerOption, PickerSheet } from '../sheets/PickerSheet';
import { OpenerField, type OpenerFieldProps } from './OpenerField';

interface PickerFieldProps extends OpenerFieldProps {
  options: readonly PickerOption[];
  value: string;
  onChange: (value: string) => void;
  /** Above the list of choices; the label unless given. */
  title?: string;
}

/** One choice out of many, which open in a sheet. The field shows the choice's label, unless it is given a text. */
export function PickerField({ options, value, onChange, title, ...field }: PickerFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  const text = field.text ?? options.find((option) => option.value === value)?.label;
  const choose = (chosen: string) => {
    setIsOpen(false);
    onChange(chosen);
  };
  return (
    <>
      <OpenerField {...field} text={text} isOpen={isOpen} onOpen={() => setIsOpen(true)} />
      {isOpen && (
        <PickerSheet
          title={title ?? field.label}
          options={options}
          value={value}
          onChoose={choose}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}
