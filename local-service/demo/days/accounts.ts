import { addAccount, transferMoney } from '../../features/accounts/accounts';
import { accountOf } from '../../features/accounts/money';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, firstAccount } from '../day';

const SAVINGS = {
  kind: 'bank',
  name: 'Harbour Savings',
  accountNumber: '7730019254',
  description: 'Reserve',
} as const;

export function accountsDay({ place, ago, first, staff, at }: Day): void {
  const by = staff('admin');
  if (first) addAccount(place, SAVINGS);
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
  const from = firstAccount(place, 'bank');
  if (place.money.balance(from.id) < 2000) return;
  transferMoney(place, { from, to: accountOf(place, SAVINGS), amount: 150 }, act);
}
