import { capitalize } from '@/utils/values/texts';
import type { BadgeColors } from './documentBlocks';
import { BADGES } from './documentStyles';

type Names = readonly string[];

const DISPLAY_NAMES: readonly [string, Names][] = [
  ['Cash', ['cash', 'cash_deposit', 'cash deposit']],
  ['Bank Transfer', ['bank', 'bank_transfer', 'banktransfer', 'bank deposit', 'bank_deposit']],
  ['Credit', ['debt', 'credit', 'debt_deposit', 'debt deposit', 'credit_sale']],
  ['Card Payment', ['pos', 'card', 'card_payment', 'pos_deposit', 'pos deposit']],
  ['Split Payment', ['partial', 'split', 'partial_payment', 'split_payment']],
];

const TYPE_BADGES: readonly [BadgeColors, Names][] = [
  [BADGES.green, ['cash', 'cash_deposit', 'cash deposit']],
  [BADGES.blue, ['bank', 'bank_transfer', 'bank deposit']],
  [BADGES.amber, ['debt', 'credit', 'debt deposit']],
  [BADGES.indigo, ['pos', 'card', 'pos deposit']],
  [BADGES.pink, ['partial', 'split']],
];

function lookUp<Found>(type: string, entries: readonly [Found, Names][]): Found | undefined {
  return entries.find(([, types]) => types.includes(type.toLowerCase()))?.[0];
}

/** The display name of a payment type: "Cash" for "cash deposit", "Credit cancelled" for "credit_cancelled". */
export function mapPaymentType(type: string | null | undefined): string {
  if (!type) return 'N/A';
  return lookUp(type, DISPLAY_NAMES) ?? capitalize(type.replaceAll('_', ' '));
}

/** The colours of payment types, on screen and on paper. */
export function getPaymentTypeBadgeStyle(type: string | null | undefined): BadgeColors {
  return lookUp(type ?? '', TYPE_BADGES) ?? BADGES.grey;
}
