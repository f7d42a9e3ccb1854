import { moveMoney } from '../../features/accounts/money';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, firstAccount } from '../day';

export function accountsDay({ place, ago, staff, at }: Day): void {
  if (ago % 7 === 3) at(0.02, (now) => bankTheCash(place, { by: staff('admin'), at: now }));
}

/** What is in the till goes to the bank, but for some change; so does what the card terminal took. */
function bankTheCash(place: Place, act: Act): void {
  const bank = firstAccount(place, 'bank');
  for (const [kind, keep] of [
    ['cash', 250],
    ['pos', 0],
  ] as const) {
    const account = firstAccount(place, kind);
    const amount = place.money.balance(account.id) - keep;
    if (amount <= 0) continue;
    const moves = [
      { account, amount: -amount, description: `Transfer to ${bank.name}` },
      { account: bank, amount, description: `Transfer from ${account.name}` },
    ];
    moveMoney(place, moves, act);
  }
}
