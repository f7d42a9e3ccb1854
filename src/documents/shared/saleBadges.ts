import type { BadgeColors } from '@/utils/documents/documentBlocks';
import { BADGES } from '@/utils/documents/documentStyles';

const STATUSES = new Map([
  ['paid', BADGES.green],
  ['pending payment', BADGES.amber],
  ['credit', BADGES.blue],
  ['partial', BADGES.purple],
  ['returned', BADGES.red],
]);

const PAYMENTS = [
  { name: 'Cash', colors: BADGES.green, types: ['cash deposit', 'cash withdrawal'] },
  { name: 'Bank Transfer', colors: BADGES.blue, types: ['bank deposit', 'bank withdrawal'] },
  { name: 'Card Payment', colors: BADGES.amber, types: ['pos deposit', 'pos withdrawal'] },
  { name: 'Credit', colors: BADGES.indigo, types: ['debt deposit', 'credit'] },
  { name: 'Split Payment', colors: BADGES.red, types: ['split'] },
  { name: 'Wallet', colors: BADGES.purple, types: ['wallet'] },
  { name: 'None', colors: BADGES.grey, types: ['none'] },
];

const paymentOf = (paymentType: string) => PAYMENTS.find(({ types }) => types.includes(paymentType));

export function getStatusBadgeClass(status: string): BadgeColors {
  return STATUSES.get(status) ?? BADGES.grey;
}

/** The name of a payment or refund type. Unknown types are returned unchanged. */
export function getPaymentTypeDisplay(paymentType: string): string {
  return paymentOf(paymentType)?.name ?? paymentType;
}

export function getPaymentTypeClass(paymentType: string): BadgeColors {
  return paymentOf(paymentType)?.colors ?? BADGES.grey;
}
