import type { BadgeColors } from '@/utils/documents/documentBlocks';
import { BADGES, INK } from '@/utils/documents/documentStyles';

const STATUS_COLORS = new Map<string, BadgeColors>([
  ['delivered', BADGES.green],
  ['not delivered', BADGES.amber],
  ['partial', { ...BADGES.amber, color: '#d97706' }],
  ['returned', { ...BADGES.red, color: INK.red }],
  ['resupplied', BADGES.blue],
  ['cancelled', BADGES.purple],
]);

const PAYMENT_COLORS = new Map<string, BadgeColors>([
  ['cash withdrawal', BADGES.green],
  ['bank withdrawal', BADGES.blue],
  ['pos withdrawal', BADGES.purple],
  ['credit', BADGES.amber],
]);

/** The status colours of supplies and returns to suppliers, on screen and on paper. */
export const supplyStatusColors = (status: string) => STATUS_COLORS.get(status.toLowerCase()) ?? BADGES.grey;

export const supplyPaymentColors = (type: string) => PAYMENT_COLORS.get(type.toLowerCase()) ?? BADGES.grey;
