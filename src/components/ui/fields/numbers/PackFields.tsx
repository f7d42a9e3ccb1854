import type { TextInputProps } from 'react-native';
import type { PackCount } from '@/utils/units/packCount';
import { Field } from '../Field';
import { FieldRow } from '../FormSection';
import { Counter } from './Counter';

type Each<Value> = Record<keyof PackCount, Value>;

interface PackFieldsProps {
  value: PackCount;
  onChange: (value: PackCount, changed: keyof PackCount) => void;
  /** What Enter does in both. */
  enterProps?: Pick<TextInputProps, 'onSubmitEditing' | 'blurOnSubmit'>;
  labels: Each<string>;
  hints?: Partial<Each<string>>;
  /** Higher values are reduced to these; see `packLimits`. Changing one field never affects the other. */
  limits?: Each<number>;
  /** For the extra units. Packs are always whole. */
  allowsFractions?: boolean;
  /** Adds minus and plus buttons to both. */
  hasButtons?: boolean;
  /** Makes both fit side by side with their buttons in a card on a phone. */
  isCompact?: boolean;
  /** The product's name, for screen readers. */
  subject?: string;
  /** Shown below both: the total, or the error. */
  summary?: string;
  error?: string;
  readOnly?: boolean;
}

/** A quantity as whole packs and extra units. */
export function PackFields(props: PackFieldsProps) {
  const { value, onChange, labels, hints, limits, hasButtons, subject, summary, error, readOnly } = props;
  const counter = (part: keyof PackCount) => (
    <Counter
      label={labels[part]}
      subject={subject}
      hint={hints?.[part]}
      max={limits?.[part]}
      allowsFractions={part === 'pieces' && props.allowsFractions}
      isMeasure
      step={hasButtons ? 1 : undefined}
      isCompact={props.isCompact}
      readOnly={readOnly}
      isInvalid={Boolean(error)}
      value={value[part]}
      onChange={(count) => onChange({ ...value, [part]: count }, part)}
      {...props.enterProps}
    />
  );
  return (
    <Field label="Quantity" isLabelHidden hint={summary} error={error}>
      <FieldRow fieldWidth={hasButtons ? (props.isCompact ? 136 : 152) : 112}>
        {counter('packs')}
        {counter('pieces')}
      </FieldRow>
    </Field>
  );
}
