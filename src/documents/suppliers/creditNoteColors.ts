import type { BadgeColors } from '@/utils/documents/documentBlocks';
import { BADGES, INK } from '@/utils/documents/documentStyles';

/** The status colours, on screen and on paper. */
export const CREDIT_NOTE_STATUS_COLORS: ReadonlyMap<string, BadgeColors> = new Map([
  ['active', BADGES.green],
  ['used', BADGES.amber],
  ['expired', { ...BADGES.red, color: INK.red }],
  ['cancelled', BADGES.purple],
]);
