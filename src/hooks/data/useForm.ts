import { useRef, useState } from 'react';
import { failureText } from '@/utils/failures/failures';

/** A message for each value that has something wrong with it. */
export type FormErrors<Values> = Partial<Record<keyof Values, string>>;

interface FormOptions<Values> {
  initial: Values;
  /** A pure rule: the same values always give the same messages. */
  validate?: (values: Values) => FormErrors<Values>;
  /** Does the work. When it fails, the form is there again with everything that was typed. */
  submit: (values: Values) => Promise<void>;
  /** What the user hears of a failure. */
  onFailure: (failure: unknown) => void;
  /** What a failure says of single fields, such as a name that is taken. It shows until the field is changed. */
  readRefusal?: (failure: unknown, values: Values) => FormErrors<Values>;
  /** The press came to nothing because something typed needs attention first. */
  onInvalid?: (errors: FormErrors<Values>) => void;
}

/**
 * A form's values, messages and submission. A message shows once its field has been left or a submission was tried.
 * After a success the form stays busy, since it is about to leave the screen: a late second press must do nothing.
 */
export function useForm<Values extends object>(options: FormOptions<Values>) {
  const { initial, validate, submit, onFailure, readRefusal, onInvalid } = options;
  const [values, setValues] = useState(initial);
  const [touched, setTouched] = useState<Partial<Record<keyof Values, boolean>>>({});
  const [wasTried, setWasTried] = useState(false);
  const [refusal, setRefusal] = useState<FormErrors<Values>>({});
  /** What the last submission failed with. It stays, since whoever looked away misses a passing message. */
  const [failure, setFailure] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  // Two presses can come before the screen is drawn again, so the state alone can't keep the second one out.
  const isLocked = useRef(false);

  const errors: FormErrors<Values> = validate?.(values) ?? {};

  const messages = [errors, refusal].flatMap((some) => Object.values<string | undefined>(some));

  function set<Name extends keyof Values>(name: Name, value: Values[Name]) {
    setValues((current) => ({ ...current, [name]: value }));
    setRefusal((current) => ({ ...current, [name]: undefined }));
    setFailure('');
  }

  async function press() {
    if (isLocked.current) return;
    setWasTried(true);
    if (Object.values(errors).some(Boolean)) {
      onInvalid?.(errors);
      return;
    }
    isLocked.current = true;
    setIsBusy(true);
    setFailure('');
    try {
      await submit(values);
    } catch (reason) {
      isLocked.current = false;
      setIsBusy(false);
      setRefusal(readRefusal?.(reason, values) ?? {});
      setFailure(failureText(reason, ''));
      onFailure(reason);
    }
  }

  return {
    values,
    errors,
    isBusy,
    submit: press,
    /** Why the last submission came to nothing: a field's message, which may be out of sight, or the failure itself. */
    problem: wasTried ? messages.find(Boolean) || failure || undefined : undefined,
    set,
    /** What a field needs to show and change one value. */
    field: <Name extends keyof Values>(name: Name) => ({
      value: values[name],
      onChange: (value: Values[Name]) => set(name, value),
      onBlur: () => setTouched((current) => ({ ...current, [name]: true })),
      error: (wasTried || touched[name] ? errors[name] : undefined) ?? refusal[name],
      readOnly: isBusy,
    }),
    /** Starts over, with other values if given. */
    reset(next: Values = initial) {
      isLocked.current = false;
      setIsBusy(false);
      setValues(next);
      setTouched({});
      setRefusal({});
      setFailure('');
      setWasTried(false);
    },
  };
}

/** What `useForm` answers, for the parts of a form that stand in files of their own. */
export type Form<Values extends object> = ReturnType<typeof useForm<Values>>;
