/*
 * Manages suppliers' credit notes from issue through use and refund to closing. Each change of a
 * balance passes through `moveBalance`, which also writes the transaction, while the callers
 * adjust `usedAmount` and `status` around it. A note doesn't change by itself when its last day
 * has passed: its status stays active until `expireCreditNotes` runs, so the check before use
 * looks at the date as well. Amounts are rounded with `toCents` before they are stored or
 * compared.
 */
import { dayOf } from '../../http/lists';
import { found, Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, fullName, sum, toCents } from '../../ledgers';
import { add, type Place } from '../../world';
import type { CreditNote, CreditNoteStatus, CreditNoteTransaction } from './records';

export const creditNoteOf = (place: Place, id: string) => found(place.creditNotes.get(id), 'Credit note');

interface NoteIssue
  extends Pick<CreditNote, 'supplierId' | 'supplierName' | 'returnId' | 'expiryDate' | 'description'> {
  amount: number;
}

export function issueCreditNote(place: Place, { amount, ...issue }: NoteIssue, act: Act): CreditNote {
  const createdAt = (act.at ?? new Date()).toISOString();
  const totalAmount = toCents(amount);
  // The number follows from the count: with 41 notes stored, the next is CN-00042. The balance
  // starts at 0 so that the creation below is recorded as a move from 0 to the total.
  const note = add(place.creditNotes, {
    ...issue,
    noteNumber: `CN-${String(place.creditNotes.size + 1).padStart(5, '0')}`,
    status: 'active',
    totalAmount,
    originalAmount: totalAmount,
    availableBalance: 0,
    usedAmount: 0,
    createdAt,
    updatedAt: createdAt,
    transactions: [],
  });
  moveBalance(note, totalAmount, { transactionType: 'creation', description: issue.description }, act);
  return note;
}

/**
 * Days written as YYYY-MM-DD sort as text just as they do in time. The expiry day itself still
 * counts as valid, and a note without one never lapses.
 */
const hasLapsed = ({ expiryDate }: CreditNote, at: Date) =>
  expiryDate !== undefined && expiryDate < dayOf(at);

/** Why the note can't pay this amount; undefined if it can. */
export function whyUnusable(note: CreditNote, amount: number, at = new Date()): string | undefined {
  if (note.status !== 'active') return `Credit note ${note.noteNumber} is ${note.status}`;
  // Needed besides the status, which may still be active after the last day.
  if (hasLapsed(note, at)) return `Credit note ${note.noteNumber} is expired`;
  return toCents(amount) > note.availableBalance
    ? `Credit note ${note.noteNumber} has only ${note.availableBalance.toFixed(2)} left`
    : undefined;
}

/** Rejects a note that can't pay this amount of an order from this supplier. */
export function checkApplicable(note: CreditNote, amount: number, supplierId: string, at?: Date): void {
  // The supplier is compared first, so another supplier's note is refused for that reason,
  // whatever its status or balance.
  const reason =
    note.supplierId === supplierId
      ? whyUnusable(note, amount, at)
      : `Credit note ${note.noteNumber} belongs to another supplier`;
  if (reason) throw new Refusal(400, reason);
}

/** Uses a part of a note for a supply; an amount of 0 changes nothing. */
export function applyCreditNote(
  note: CreditNote,
  amount: number,
  supply: { id: string; supplierId: string },
  act: Act,
): void {
  // Throws before anything changes. The time of the act decides about the expiry, not the time of
  // the call.
  checkApplicable(note, amount, supply.supplierId, act.at);
  const spent = toCents(amount);
  // Comes after the check, so even an amount of 0 is refused for a closed note or another
  // supplier's.
  if (spent === 0) return;
  // From a note of 100, spending 30 leaves a balance of 70 with 30 used; spending the other 70
  // brings it to 0 with 100 used, and the status becomes "used".
  moveBalance(note, -spent, { transactionType: 'application', supplyId: supply.id }, act);
  note.usedAmount = toCents(note.usedAmount + spent);
  if (note.availableBalance === 0) note.status = 'used';
}

/** Returns what a supply used of its notes, except for notes that were cancelled or have expired since. */
export function refundCreditNotes(place: Place, supplyId: string, act: Act): void {
  for (const note of place.creditNotes.values()) {
    // Counts what was applied but doesn't deduct earlier refunds, so this must run only once per
    // supply.
    const spent = sum(note.transactions, (one) =>
      one.transactionType === 'application' && one.supplyId === supplyId ? one.amount : 0,
    );
    if (spent === 0 || note.status === 'cancelled' || note.status === 'expired') continue;
    moveBalance(note, spent, { transactionType: 'refund', supplyId }, act);
    note.usedAmount = toCents(note.usedAmount - spent);
    // A note that was used up becomes usable again: with 100 used and 70 refunded, the balance is
    // 70, 30 stay used and it is active.
    note.status = 'active';
  }
}

/** Closes an active note, whose balance is lost. No account changes. */
export function closeCreditNote(
  note: CreditNote,
  { status, reason }: { status: CreditNoteStatus; reason?: string },
  act: Partial<Act>,
): void {
  if (note.status !== 'active') {
    throw new Refusal(409, `Credit note ${note.noteNumber} is ${note.status} and can no longer be changed`);
  }
  if (status === 'active') throw new Refusal(400, `Credit note ${note.noteNumber} is already active`);
  // Has to read the balance before it is cleared: 30 used and 70 left become 100 used. An expired
  // or cancelled note keeps its 30, so the lost 70 don't count as used.
  if (status === 'used') note.usedAmount = toCents(note.usedAmount + note.availableBalance);
  // Brings the balance to exactly 0 and records the lost amount as an adjustment.
  moveBalance(note, -note.availableBalance, { transactionType: 'adjustment', description: reason }, act);
  note.status = status;
}

/** Closes the active notes that have expired, and returns their number. */
export function expireCreditNotes(place: Place, at = new Date()): number {
  const lapsed = [...place.creditNotes.values()].filter(
    (note) => note.status === 'active' && hasLapsed(note, at),
  );
  // Only the time is passed, no user, so the transaction has no `createdBy`.
  for (const note of lapsed)
    closeCreditNote(note, { status: 'expired', reason: 'Past its expiry date' }, { at });
  return lapsed.length;
}

export function creditNoteSummary(notes: readonly CreditNote[]) {
  const count = (status: CreditNoteStatus) => notes.filter((note) => note.status === status).length;
  return {
    totalNotes: notes.length,
    totalIssued: sum(notes, (note) => note.totalAmount),
    totalAvailable: sum(notes, (note) => note.availableBalance),
    totalUsed: sum(notes, (note) => note.usedAmount),
    activeNotes: count('active'),
    usedNotes: count('used'),
    expiredNotes: count('expired'),
    cancelledNotes: count('cancelled'),
  };
}

/** The only function that changes a balance, so that it always matches the note's transactions. */
function moveBalance(
  note: CreditNote,
  change: number,
  about: Pick<CreditNoteTransaction, 'transactionType' | 'supplyId' | 'description'>,
  { by, at = new Date() }: Partial<Act>,
): void {
  // Read before the update, because the transaction needs the balance on both sides of the change.
  const previousBalance = note.availableBalance;
  note.availableBalance = toCents(previousBalance + change);
  note.updatedAt = at.toISOString();
  // The amount loses its sign: a change of -30 from 100 is stored as 30, with the balances 100 and
  // 70. The note and its transaction share one timestamp.
  note.transactions.push({
    ...about,
    id: newId(),
    amount: Math.abs(change),
    previousBalance,
    newBalance: note.availableBalance,
    createdBy: by && fullName(by),
    createdAt: note.updatedAt,
  });
}
