import { recordDamage, recordPromo, resupplyDamage } from '../../features/damages/writeOffs';
import type { Day } from '../day';
import { damageDraft, promoDraft } from '../drafts';
import { withFewPieces } from '../goods';

const DAMAGES = ['Damaged in delivery', 'Dropped while unpacking', 'Packaging torn open'];
const PROMOTIONS = ['Donation to the shelter', 'Prizes for the school fair', 'Thanks to a regular customer'];

export function damagesDay(day: Day): void {
  const { place, ago, chance, staff } = day;
  const by = staff('storekeeper');
  if (ago % 5 === 0) {
    withFewPieces(day, (goods, at, { expirationDate }) => {
      const isFresh = expirationDate && Date.parse(expirationDate) - Date.now() < 100 * 86_400_000;
      // The date is that of the goods which are there now.
      const description = isFresh && ago > 0 ? 'EXPIRED: past its date' : chance.pick(DAMAGES);
      recordDamage(place, damageDraft(place, { ...goods, description }), { by, at });
    });
  }
  const last = [...place.damages.values()].at(-1);
  if (ago % 10 === 3 && last?.status === 'damaged')
    day.at(0.2, (at) => resupplyDamage(place, last, { by, at }));
  if (ago % 8 === 0) {
    withFewPieces(day, ({ facilityId, lines }, at) => {
      const description = chance.pick(PROMOTIONS);
      recordPromo(place, promoDraft(place, { facilityId, lines, description }), { by: staff('manager'), at });
    });
  }
}
