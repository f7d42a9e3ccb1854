import { closeCreditNote, expireCreditNotes } from '../../features/suppliers/creditNotes';
import type { CreditNote } from '../../features/suppliers/records';
import { resupplyReturn, returnGoods } from '../../features/supplies/returns';
import { dayOf } from '../../http/lists';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import type { Day } from '../day';
import { type Goods, returnDraft } from '../drafts';
import { withPacks } from '../goods';
import { order } from './supplies';

const REASONS = ['Faulty packaging', 'Wrong brand delivered', 'Damaged on arrival'];

/** Goods are returned every sixth day, and replaced or credited. The notes get all outcomes in turn. */
export function supplyReturnsDay(day: Day): void {
  const { place, ago, chance, staff } = day;
  const by = staff('manager');
  day.at(0, (at) => expireCreditNotes(place, at));

  const awaited = [...place.supplyReturns.values()].find(
    (one) => one.paymentType === 'none' && one.status === 'returned',
  );
  if (ago % 12 === 8 && awaited)
    day.at(0.3, (at) => resupplyReturn(place, awaited, awaited.facilityId, { by, at }));

  if (ago % 6 > 0) return;
  const turn = (ago / 6) % 5;
  withPacks(day, (goods, at) => {
    const draft = returnDraft(place, { ...goods, forCredit: turn !== 1, description: chance.pick(REASONS) });
    const noteExpiry = turn % 2 ? undefined : dayOf(new Date(at.getTime() + 30 * 86_400_000));
    const { creditNote } = returnGoods(place, draft, { by, at, noteExpiry });
    if (!creditNote) return;
    if (turn === 0) spendHalf(place, creditNote, goods, { by, at });
    if (turn === 2)
      closeCreditNote(creditNote, { status: 'cancelled', reason: 'Disputed by the supplier' }, { by, at });
  });
}

/** Orders more of the same goods, using half of their note, or a cent less. */
function spendHalf(place: Place, { id, supplierId, totalAmount }: CreditNote, { lines }: Goods, act: Act) {
  const appliedAmount = Math.floor(totalAmount * 50) / 100;
  const more = lines.map((line) => ({ ...line, quantity: line.quantity * 3 }));
  order(place, { supplierId, lines: more, creditNotes: [{ creditNoteId: id, appliedAmount }] }, act);
}
