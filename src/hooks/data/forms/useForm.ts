import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { confirm } from '@/stores/core/overlays';
import { failureText, MAYBE_DONE_TEXT, notSent, withMore } from '@/utils/failures/failures';
import { createAttempts } from './attempts';
import { closeDraft, keepDraft, readDraft } from './drafts';
import { type Edits, ontoNewest } from './edits';
import { useLastWord } from './useLastWord';

/** A message for each value that has something wrong with it. */
export type FormErrors<Values> = Partial<Record<keyof Values, string>>;

export interface FormOptions<Values, Row = unknown> {
  initial: Values;
  /** A pure rule: the same values always give the same messages. */
  validate?: (values: Values) => FormErrors<Values>;
  /** For a form that can send several things: after a doubt it asks only before it sends one of the same again. */
  subjectsOf?: (values: Values) => string[];
  /** For a form that changes a record: only what its user has touched is changed. */
  edits?: Edits<Values, Row>;
  /**
   * Does the work, and ends with the service's answer: lists that follow it reload by themselves. When it fails, the
   * form is there again with everything that was typed.
   *
   * @param newest the record that is being changed, as it is now
   */
  submit: (values: Values, newest?: Row) => Promise<void>;
  /** What the user hears of a failure. A toast that it shows goes with the next attempt. */
  onFailure: (failure: unknown) => void;
  /** What a failure says of single fields, such as a name that is taken. It shows until the field is changed. */
  readRefusal?: (failure: unknown, values: Values) => FormErrors<Values>;
  /** The press came to nothing because something typed needs attention first. */
  onInvalid?: (errors: FormErrors<Values>) => void;
  /** Under this name the entries outlast the form's closing, until they are saved or reset or the session ends. */
  draft?: string;
  /** For a form that holds lines of products or services, and loses them when it is closed. */
  basket?: Basket<Values>;
  /** Closes the form some milliseconds after a success. It is busy meanwhile; one that has gone closes nothing. */
  closing?: { after: number; close: () => void };
}

interface Basket<Values> {
  /** Under this name the entries are there again after a session that expired. */
  name: string;
  /** Whether closing the form would lose a line, which is worth a question. */
  isFilled: (values: Values) => boolean;
}

const DISCARD = {
  title: 'Discard this entry?',
  confirmText: 'Discard',
  cancelText: 'Keep Editing',
  isDestructive: true,
};

/** How a submission of several requests takes over from the form's own question; see `useMoneyForm`. */
interface Sequence<Values> {
  askFirst: (values: Values) => Promise<boolean> | undefined;
  isLocked: (name: keyof Values) => boolean;
  /** Whatever seems to be wrong with such an entry holds up no press. */
  mayBeBooked: (name: keyof Values, values: Values) => boolean;
  /** What stands booked at this moment, and what may; empty when the sequence isn't half-way. */
  standing: () => string;
}

/**
 * A form's values, messages and submission. A message shows once its field has been left or a submission was tried.
 * After a success the form stays busy, since it is about to leave the screen: a late second press must do nothing.
 * After a change that may have gone through, what is on screen is loaded anew and the next press asks first.
 */
export function useForm<Values extends object, Row = unknown>(
  options: FormOptions<Values, Row>,
  sequence?: Sequence<Values>,
) {
  const { initial, validate, subjectsOf, edits, submit, draft, basket, closing } = options;
  const { onFailure, readRefusal, onInvalid } = options;
  const name = draft ?? basket?.name;
  const [kept] = useState(() => readDraft<Values>(name));
  const [values, setValues] = useState(kept?.values ?? initial);
  const [edited, setEdited] = useState(kept?.edited ?? []);
  const [attempts, setAttempts] = useState(() => kept?.attempts ?? createAttempts());
  const [touched, setTouched] = useState<Partial<Record<keyof Values, boolean>>>({});
  const [setbacks, setSetbacks] = useState(0);
  const [refusal, setRefusal] = useState<FormErrors<Values>>({});
  /** What the last submission failed with. It stays, since whoever looked away misses a passing message. */
  const [failure, setFailure] = useState('');
  const [isSending, setIsSending] = useState(() => Boolean(attempts.underWay()));
  const [isClosing, setIsClosing] = useState(false);
  // Two presses can come before the screen is drawn again, so the state alone can't keep the second one out.
  const isPressed = useRef(isSending);

  const isDraft = draft !== undefined;
  useEffect(() => {
    keepDraft(name, edited.length > 0 ? { values, edited, attempts } : null, isDraft);
  }, [name, isDraft, values, edited, attempts]);
  useEffect(() => () => closeDraft(name), [name]);

  useLastWord(() => (sequence ? sequence.standing() : attempts.underWay() && MAYBE_DONE_TEXT));

  const close = useEffectEvent(() => closing?.close());
  const wait = isClosing ? closing?.after : undefined;
  useEffect(() => {
    if (wait === undefined) return;
    const timer = setTimeout(() => close(), wait);
    return () => clearTimeout(timer);
  }, [wait]);

  const isBusy = isSending || isClosing;
  const wasTried = setbacks > 0;
  const isLocked = (name: keyof Values) => sequence?.isLocked(name) ?? false;
  const errorsOf = (some: Values) =>
    Object.fromEntries(
      Object.entries(validate?.(some) ?? {}).filter(
        ([name]) => !sequence?.mayBeBooked(name as keyof Values, some),
      ),
    ) as FormErrors<Values>;
  const errors = errorsOf(values);
  const [wrong, refused] = [errors, refusal].map((some) =>
    Object.values<string | undefined>(some).find(Boolean),
  );
  // What was sent was right then: it has gone wrong since, such as stock that a sale in doubt has taken.
  const problem =
    failure && wrong && wrong !== failure ? withMore(failure, wrong) : wrong || refused || failure;

  function set<Name extends keyof Values>(name: Name, value: Values[Name]) {
    if (isLocked(name)) return;
    setValues((current) => ({ ...current, [name]: value }));
    setEdited((current) => (current.includes(name) ? current : [...current, name]));
    setRefusal((current) => ({ ...current, [name]: undefined }));
    setFailure('');
  }

  function succeed() {
    attempts.succeed();
    keepDraft(name, null, isDraft);
    setEdited([]);
    setIsClosing(closing !== undefined);
  }

  function showSetback(reason: unknown) {
    isPressed.current = false;
    setIsSending(false);
    setRefusal(readRefusal?.(reason, values) ?? {});
    setFailure(failureText(reason, ''));
    setSetbacks((count) => count + 1);
  }

  function fail(reason: unknown) {
    showSetback(reason);
    attempts.fail(reason, () => onFailure(reason));
  }

  /** Starts over, with other values if given. A form that stays on screen after a success needs it to go on. */
  function reset(next: Values = initial) {
    isPressed.current = false;
    setIsSending(false);
    setIsClosing(false);
    setValues(next);
    setEdited([]);
    setAttempts(createAttempts());
    setTouched({});
    setRefusal({});
    setFailure('');
    setSetbacks(0);
  }

  async function send() {
    if (!edits) return submit(values);
    const current = await ontoNewest(edits, values, edited);
    setValues(current.values);
    // What others have changed may not go with what was typed: a price that is now below the cost.
    const problem = Object.values<string | undefined>(errorsOf(current.values)).find(Boolean);
    if (problem) throw notSent(problem);
    return submit(current.values, current.newest);
  }

  async function press() {
    if (isPressed.current || isClosing) return;
    if (Object.values(errors).some(Boolean)) {
      setSetbacks((count) => count + 1);
      attempts.tell(() => onInvalid?.(errors));
      return;
    }
    isPressed.current = true;
    const subjects = subjectsOf?.(values);
    const question = sequence ? sequence.askFirst(values) : attempts.askFirst(subjects);
    if (question && !(await question)) {
      isPressed.current = false;
      return;
    }
    attempts.begin(subjects);
    setIsSending(true);
    setFailure('');
    try {
      await attempts.send(send());
    } catch (reason) {
      fail(reason);
      return;
    }
    succeed();
  }

  /** Closes the form on its user's wish, but not with lines in it that would be lost. `FormSheet` calls it by itself. */
  async function leave(close: () => void) {
    if (isBusy) return;
    if (!basket?.isFilled(values) || (await confirm(DISCARD))) close();
  }

  // Opened again while its entries are on their way, the form waits for what becomes of them.
  const takeOver = useEffectEvent((reason?: unknown) => (reason ? showSetback(reason) : reset()));
  useEffect(() => {
    let isHere = true;
    const settle = (reason?: unknown) => isHere && takeOver(reason);
    kept?.attempts.underWay()?.then(() => settle(), settle);
    return () => {
      isHere = false;
    };
  }, [kept]);

  return {
    values,
    errors,
    isBusy,
    submit: press,
    /** Why the last submission came to nothing: a field's message, which may be out of sight, or the failure itself. */
    problem: (wasTried && problem) || undefined,
    /** How many presses have come to nothing. */
    setbacks,
    set,
    /** Brings a value up to date behind the user: it counts as no entry, and takes no message away. */
    renew: <Name extends keyof Values>(name: Name, change: (value: Values[Name]) => Values[Name]) =>
      setValues((current) => ({ ...current, [name]: change(current[name]) })),
    /** What a field needs to show and change one value. */
    field: <Name extends keyof Values>(name: Name) => ({
      value: values[name],
      onChange: (value: Values[Name]) => set(name, value),
      onBlur: () => setTouched((current) => ({ ...current, [name]: true })),
      error: (wasTried || touched[name] ? errors[name] : undefined) ?? refusal[name],
      readOnly: isBusy || isLocked(name),
    }),
    reset,
    leave,
  };
}

/** What `useForm` answers, for the parts of a form that stand in files of their own. */
export type Form<Values extends object> = ReturnType<typeof useForm<Values>>;
