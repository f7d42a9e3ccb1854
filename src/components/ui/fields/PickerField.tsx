import { useState } from 'react';
import { type PickerOption, PickerSheet } from '../sheets/PickerSheet';
import { OpenerField, type OpenerFieldProps } from './OpenerField';

interface PickerFieldProps extends OpenerFieldProps {
  options: readonly PickerOption[];
  value: string;
  onChange: (value: string) => void;
  /** Shown above the list; the label by default. */
  title?: string;
}

/** A choice from many options, in a sheet. Shows the option's label, unless `text` is set. */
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
