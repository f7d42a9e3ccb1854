import type { Supply, SupplyReturn } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';

/** A supply from a supplier, or a return to one. */
export type Dealing = Supply | SupplyReturn;

export type DealingKind = 'supplies' | 'returns';

/** The names of each kind, within a sentence and as a title. */
export const DEALING_NAMES = {
  supplies: { one: 'supply', title: 'Supply' },
  returns: { one: 'return', title: 'Return' },
} as const;

export const itemCount = (dealing: Dealing) =>
  (isSupplyReturn(dealing) ? dealing.returnList : dealing.orderList).length;
