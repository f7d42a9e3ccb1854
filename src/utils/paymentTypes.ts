import type { BadgeColors } from './documentBlocks';

type Names = readonly string[];

const DISPLAY_NAMES: readonly [string, Names][] = [
  ['Cash', ['cash', 'cash_deposit', 'cash deposit']],
  ['Bank Transfer', ['bank', 'bank_transfer', 'banktransfer', 'bank deposit', 'bank_deposit']],
  ['Credit', ['debt', 'credit', 'debt_deposit', 'debt deposit', 'credit_sale']],
  ['Card Payment', ['pos', 'card', 'card_payment', 'pos_deposit', 'pos deposit']],
  ['Split Payment', ['partial', 'split', 'partial_payment', 'split_payment']],
];

const BADGES: readonly [BadgeColors, Names][] = [
  [{ bg: '#d1fae5', color: '#065f46' }, ['cash', 'cash_deposit', 'cash deposit']],
  [{ bg: '#dbeafe', color: '#1e40af' }, ['bank', 'bank_transfer', 'bank deposit']],
  [{ bg: '#fef3c7', color: '#92400e' }, ['debt', 'credit', 'debt deposit']],
  [{ bg: '#e0e7ff', color: '#3730a3' }, ['pos', 'card', 'pos deposit']],
  [{ bg: '#fce7f3', color: '#9d174d' }, ['partial', 'split']],
];

const NEUTRAL_BADGE: BadgeColors = { bg: '#f3f4f6', color: '#374151' };

function lookUp<Found>(type: string, entries: readonly [Found, Names][]): Found | undefined {
  return entries.find(([, types]) => types.includes(type.toLowerCase()))?.[0];
}

/** A payment type as people read it: "cash deposit" is "Cash". One without a name of its own keeps its text. */
export function mapPaymentType(type: string | null | undefined): string {
  if (!type) return 'N/A';
  return lookUp(type, DISPLAY_NAMES) ?? type.charAt(0).toUpperCase() + type.slice(1);
}

/** The colours that tell the kinds of payment apart, on screen and on paper. */
export function getPaymentTypeBadgeStyle(type: string | null | undefined): BadgeColors {
  return lookUp(type ?? '', BADGES) ?? NEUTRAL_BADGE;
}
