import { useRef, useState } from 'react';
import {
  type MoneyStep,
  NOT_BEGUN,
  type Progress,
  runMoneySteps,
  wentThrough,
} from '@/services/core/moneySteps';
import { choose, confirm } from '@/stores/core/overlays';
import { MAYBE_DONE_TEXT, notSent } from '@/utils/failures/failures';
import { parseTypedNumber } from '@/utils/values/numbers';
import type { MoneyBasis } from '../useNewestRecord';
import { SEND_AGAIN } from './attempts';
import { reloadWhatIsShown } from './reloadWhatIsShown';
import { type FormOptions, useForm } from './useForm';

interface MoneyFormOptions<Values, Row> extends Omit<FormOptions<Values, Row>, 'submit' | 'draft'> {
  /** The record that is paid or drawn on, as `useNewestRecord` answers it; null for money that rests on none. */
  restsOn: MoneyBasis | null;
  /** Writes out the entries that follow the record. Once they were sent, they stay as they are. */
  writeOut?: (values: Values) => Values;
  /** Asks what the user has to do before anything is sent. A no leaves the form as it is. */
  confirmFirst?: (values: Values) => Promise<boolean>;
  /**
   * The requests, asked for anew at each press. Look up every account here and throw when one is missing: nothing has
   * been sent yet. A balance is only worth checking while no step is booked.
   */
  steps: (values: Values, isUnderWay: boolean, newest?: Row) => MoneyStep<keyof Values>[];
  /** Every step is booked: the message and the closing. What it reloads, nobody waits for. */
  onBooked: (values: Values) => void;
  /** What is asked on closing with a step booked; by default it repeats what the user was told of it. */
  leaving?: (values: Values) => { title: string; message: string };
}

/** What a press has sent, and what that rested on. */
type Press<Values, Row> = Pick<MoneyFormOptions<Values, Row>, 'restsOn' | 'steps'> & {
  values: Values;
  /** A single request is a change like any other: there is no next step to go on at. */
  isSequence: boolean;
};

type SentStep<Values, Row> = MoneyStep<keyof Values> & { press: Press<Values, Row> };

const usesEntry = <Values>({ uses }: MoneyStep<keyof Values>, name: keyof Values) =>
  uses?.includes(name) ?? true;

/** "80" and "80.00" are one amount. */
function isSameEntry(one: unknown, other: unknown) {
  const [number, otherNumber] = [one, other].map((entry) =>
    typeof entry === 'string' ? parseTypedNumber(entry) : null,
  );
  return number === null ? JSON.stringify(one) === JSON.stringify(other) : number === otherNumber;
}

/** The attempt in doubt that these very entries would repeat. */
function attemptWith<Values extends object, Row>(
  { inDoubt }: Progress<SentStep<Values, Row>>,
  values: Values,
) {
  const names = Object.keys(values) as (keyof Values)[];
  return inDoubt.find((step) => {
    const sent = step.press.values;
    const isUnchanged = (name: keyof Values) =>
      !usesEntry(step, name) || isSameEntry(values[name], sent[name]);
    return step.press.isSequence && names.every(isUnchanged);
  });
}

/**
 * A form that books money, in one request or in several. Nothing is sent when the record on which the money rests has
 * changed since the user saw it. A step that is booked is never sent again, and its entries are locked; the next press
 * goes on where the last one failed. After a doubt the user's word decides: what may be booked is sent again, or counts
 * as booked where the entries are still those that were sent.
 */
export function useMoneyForm<Values extends object, Row = unknown>(options: MoneyFormOptions<Values, Row>) {
  const { restsOn, writeOut, confirmFirst, steps, onBooked, leaving, ...formOptions } = options;
  type Made = Progress<SentStep<Values, Row>>;
  const [progress, setProgress] = useState<Made>(NOT_BEGUN);
  // A press goes on with the answer to its own question, before the screen is drawn again.
  const latest = useRef(progress);

  function advance(next: Made) {
    latest.current = next;
    setProgress(next);
  }

  async function askAbout(attempt: SentStep<Values, Row>) {
    const answer = await choose({ ...SEND_AGAIN, otherText: 'It Went Through' });
    if (answer === 'other') {
      advance(wentThrough(latest.current, attempt));
      attempt.press.restsOn?.hold(true);
    }
    return answer !== 'cancel';
  }

  function askFirst(values: Values) {
    const { inDoubt, booked } = latest.current;
    if (inDoubt.length === 0) return booked.length === 0 ? confirmFirst?.(values) : undefined;
    const attempt = attemptWith(latest.current, values);
    return attempt ? askAbout(attempt) : confirm(SEND_AGAIN);
  }

  const isLocked = (name: keyof Values) => progress.booked.some((step) => usesEntry(step, name));

  /** What was right when it was sent may look wrong only because it is booked: an account that is short now. */
  function mayBeBooked(name: keyof Values, values: Values) {
    const attempt = attemptWith(progress, values);
    return isLocked(name) || (attempt !== undefined && usesEntry(attempt, name));
  }

  /** Entries that are sent once more have to fit like any others. */
  function checkAgain(values: Values) {
    const errors = Object.entries<string | undefined>(formOptions.validate?.(values) ?? {});
    const wrong = errors.find(([name, error]) => error && !isLocked(name as keyof Values));
    if (wrong?.[1]) throw notSent(wrong[1]);
  }

  async function submit(entries: Values, newest?: Row) {
    const from = latest.current;
    const values = writeOut?.(entries) ?? entries;
    // What the user has just called booked goes on with what it rested on: its own booking has changed that since.
    const affirmed = from.booked.find((step) => !progress.booked.includes(step));
    if (!affirmed && from.inDoubt.length > 0) checkAgain(values);
    const basis = affirmed?.press ?? { restsOn, steps };
    const planned = basis.steps(values, from.booked.length > 0, newest);
    const press = { ...basis, values, isSequence: planned.length > 1 };
    const sent = planned.map((step) => ({ ...step, press }));
    const look = basis.restsOn?.look ?? null;
    basis.restsOn?.hold(true);
    const { progress: next, failure } = await runMoneySteps(sent, from, look, (standing) => {
      latest.current = standing;
    });
    advance(next);
    if (failure) {
      // What is under way goes on with the figures that it began with. A doubt needs those that tell what became of it.
      basis.restsOn?.hold(next.booked.length > 0);
      if (next.booked.length + next.inDoubt.length > 0) keep(values);
      throw failure;
    }
    onBooked(values);
    advance(NOT_BEGUN);
  }

  function standing() {
    const { halfway, inDoubt } = latest.current;
    return [halfway, inDoubt.length > 0 && MAYBE_DONE_TEXT].filter(Boolean).join(' ');
  }

  const form = useForm({ ...formOptions, submit }, { askFirst, isLocked, mayBeBooked, standing });

  function keep(sent: Values) {
    for (const name of Object.keys(sent) as (keyof Values)[]) form.renew(name, () => sent[name]);
  }

  // On a poor line they may come late or never, and would pass for proof that nothing was booked.
  const areFiguresOld = progress.inDoubt.length > 0 && progress.booked.length === 0 && restsOn?.isStale;
  const problem = [form.problem, areFiguresOld && 'The figures above may be out of date.'];

  const isUnderWay = progress.booked.length > 0 || progress.inDoubt.some(({ press }) => press.isSequence);

  /** Closes the form, but not half-way without the user's word. `FormSheet` calls it by itself. */
  async function leave(close: () => void) {
    if (form.isBusy) return;
    if (isUnderWay) {
      const told = { title: 'Not finished', message: progress.halfway ?? MAYBE_DONE_TEXT };
      const question = leaving && progress.booked.length > 0 ? leaving(form.values) : told;
      if (!(await confirm({ ...question, confirmText: 'Leave', cancelText: 'Stay', isDestructive: true })))
        return;
      reloadWhatIsShown();
    }
    close();
  }

  return {
    ...form,
    problem: problem.filter(Boolean).join(' ') || undefined,
    /** Money stands half-way, or may. */
    isUnderWay,
    /** The balances may hold these very entries already, and say nothing of whether they can be paid. */
    isSent: progress.booked.length > 0 || attemptWith(progress, form.values) !== undefined,
    leave,
  };
}
