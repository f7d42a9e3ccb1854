import { useRef, useState } from 'react';
import {
  type MoneyStep,
  NOT_BEGUN,
  type Progress,
  runMoneySteps,
  wentThrough,
} from '@/services/core/moneySteps';
import { choose, confirm } from '@/stores/core/overlays';
import { MAYBE_DONE_TEXT } from '@/utils/failures/failures';
import type { MoneyBasis } from '../useNewestRecord';
import { SEND_AGAIN } from './attempts';
import { type FormOptions, useForm } from './useForm';
import { reloadWhatIsShown } from './useReloadWhenInDoubt';

interface MoneyFormOptions<Values, Row> extends Omit<FormOptions<Values, Row>, 'submit' | 'draft'> {
  /** The record that is paid or drawn on, as `useNewestRecord` answers it; null for money that rests on none. */
  restsOn: MoneyBasis | null;
  /**
   * The requests, asked for anew at each press. Look up every account here and throw when one is missing: nothing has
   * been sent yet. A balance is only worth checking while the sequence isn't under way.
   */
  steps: (values: Values, isUnderWay: boolean, newest?: Row) => MoneyStep<keyof Values>[];
  /** Every step is booked: the message, the reload, the closing. */
  onBooked: (values: Values) => unknown;
  /** What is asked on closing with a step booked; by default it repeats what the user was told of it. */
  leaving?: (values: Values) => { title: string; message: string };
}

/**
 * A form that books money, in one request or in several. Nothing is sent when the record on which the money rests has
 * changed since the user saw it. A step that is booked is never sent again, and one that may be booked only on the user's
 * word; the entries that they used are locked, and the next press goes on where the last one failed.
 */
export function useMoneyForm<Values extends object, Row = unknown>(options: MoneyFormOptions<Values, Row>) {
  const { restsOn, steps, onBooked, leaving, ...formOptions } = options;
  type Made = Progress<keyof Values>;
  const [progress, setProgress] = useState<Made>(NOT_BEGUN);
  /** A single request is a change like any other: it locks nothing, and there is no next step to go on at. */
  const [isSequence, setIsSequence] = useState(false);
  // A press goes on with the answer to its own question, before the screen is drawn again.
  const latest = useRef(progress);

  function advance(next: Made) {
    latest.current = next;
    setProgress(next);
  }

  async function askAboutStep() {
    const answer = await choose({ ...SEND_AGAIN, otherText: 'It Went Through' });
    if (answer === 'other') advance(wentThrough(latest.current));
    return answer !== 'cancel';
  }

  function askFirst() {
    if (!latest.current.inDoubt) return undefined;
    return isSequence ? askAboutStep() : confirm(SEND_AGAIN);
  }

  const begun = isSequence ? [...progress.booked, ...(progress.inDoubt ? [progress.inDoubt] : [])] : [];
  const isUnderWay = begun.length > 0;
  const isLocked = (name: keyof Values) => begun.some(({ uses }) => uses?.includes(name) ?? true);

  async function submit(values: Values, newest?: Row) {
    const planned = steps(values, isUnderWay, newest);
    const look = restsOn?.look ?? null;
    restsOn?.hold(true);
    const { progress: next, failure } = await runMoneySteps(planned, latest.current, look, (standing) => {
      latest.current = standing;
    });
    setIsSequence(planned.length > 1);
    advance(next);
    if (failure) {
      // What is under way goes on with the figures that it began with.
      restsOn?.hold(planned.length > 1 && (next.booked.length > 0 || next.inDoubt !== undefined));
      throw failure;
    }
    await onBooked(values);
    advance(NOT_BEGUN);
  }

  function standing() {
    const { halfway, inDoubt } = latest.current;
    return [halfway, inDoubt && MAYBE_DONE_TEXT].filter(Boolean).join(' ');
  }

  const form = useForm({ ...formOptions, submit }, { askFirst, isLocked, standing });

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

  return { ...form, isUnderWay, isLocked, leave };
}
