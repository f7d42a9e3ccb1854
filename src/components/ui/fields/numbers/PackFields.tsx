import type { PackCount } from '@/utils/units/packCount';
import { Field } from '../Field';
import { FieldRow } from '../FormSection';
import { Counter } from './Counter';

type Each<Value> = Record<keyof PackCount, Value>;

interface PackFieldsProps {
  value: PackCount;
  onChange: (value: PackCount, changed: keyof PackCount) => void;
  labels: Each<string>;
  hints?: Partial<Each<string>>;
  /** More becomes this; see `packLimits`. A change of one field never touches the other. */
  limits?: Each<number>;
  /** Of the extra units. Packages are always whole. */
  allowsFractions?: boolean;
  /** Gives both a minus and a plus button. */
  hasButtons?: boolean;
  /** Lets both stand side by side with their buttons in a card on a phone. */
  isCompact?: boolean;
  /** The product's name, for assistive technology. */
  subject?: string;
  /** Under both: what they come to, or what is wrong with that. */
  summary?: string;
  error?: string;
  readOnly?: boolean;
}

/** A quantity as whole packages and extra units. */
export function PackFields(props: PackFieldsProps) {
  const { value, onChange, labels, hints, limits, hasButtons, subject, summary, error, readOnly } = props;
  const counter = (part: keyof PackCount) => (
    <Counter
      label={labels[part]}
      subject={subject}
      hint={hints?.[part]}
      max={limits?.[part]}
      allowsFractions={part === 'pieces' && props.allowsFractions}
      step={hasButtons ? 1 : undefined}
      isCompact={props.isCompact}
      readOnly={readOnly}
      isInvalid={Boolean(error)}
      value={value[part]}
      onChange={(count) => onChange({ ...value, [part]: count }, part)}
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
