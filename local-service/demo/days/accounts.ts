import { addAccount, transferMoney } from '../../features/accounts/accounts';
import { accountsOf } from '../../features/accounts/money';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, firstAccount } from '../day';

export function accountsDay({ place, ago, first, staff, at }: Day): void {
  const by = staff('admin');
  if (first) {
    const accountNumber = place.tenant.subLocationId ? '7730019262' : '7730019254';
    addAccount(place, { kind: 'bank', name: 'Harbor Savings', accountNumber, description: 'Reserve' });
  }
  if (ago % 7 === 3) at(0.02, (now) => bankTheCash(place, { by, at: now }));
  if (ago % 14 === 0) at(0.04, (now) => save(place, { by, at: now }));
}

/** The cash is taken to the bank, except for some change, and so is the card terminal's money. */
function bankTheCash(place: Place, act: Act): void {
  for (const [kind, keep] of [
    ['cash', 250],
    ['pos', 0],
  ] as const) {
    const from = firstAccount(place, kind);
    const amount = place.money.balance(from.id) - keep;
    if (amount > 0) transferMoney(place, { from, to: firstAccount(place, 'bank'), amount }, act);
  }
}

function save(place: Place, act: Act): void {
  const [from, to] = accountsOf(place, 'bank');
  if (!from || !to || place.money.balance(from.id) < 2000) return;
  transferMoney(place, { from, to, amount: 150 }, act);
}
