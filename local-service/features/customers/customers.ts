import { found, Refusal } from '../../http/refusal';
import { type Act, signed, toCents } from '../../ledgers';
import { add, ownerOf, type Place } from '../../world';
import { owedBy } from '../creditors/debts';
import type { Customer } from './records';

export type CustomerInput = Omit<Customer, 'id' | 'createdAt'>;

export const customerOf = (place: Place, id: string) => found(place.customers.get(id), 'Customer');

export const addCustomer = (place: Place, input: CustomerInput, act: Act): Customer =>
  add(place.customers, { ...input, createdAt: signed(act).at });

/** Wallets aren't accounts of the business, but are in the same ledger, under the customer's id. */
export const walletOf = (place: Place, customer: Customer) => place.money.balance(customer.id);

export function changeWallet(place: Place, customer: Customer, amount: number, act: Act): void {
  if (walletOf(place, customer) < -amount) throw new Refusal(400, 'Not enough money in the wallet');
  place.money.post({ accountId: customer.id, amount, description: 'Wallet', ...signed(act) });
}

export function customerView(place: Place, customer: Customer) {
  const owed = owedBy(place, customer.id);
  return {
    ...customer,
    ...ownerOf(place),
    current_credit: owed,
    available_credit: Math.max(0, toCents(customer.credit_limit - owed)),
    wallet_balance: walletOf(place, customer),
    salesHistory: [...place.sales.values()]
      .filter((sale) => sale.customerId === customer.id)
      .map(({ id, totalAmount, createdAt }) => ({ id, totalAmount, createdAt })),
  };
}
