import type { Supply, SupplyReturn } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';

/** What passes between the business and a supplier, in either direction. */
export type Dealing = Supply | SupplyReturn;

export type DealingKind = 'supplies' | 'returns';

/** What one of a kind is called, in a sentence and at its start. */
export const DEALING_NAMES = {
  supplies: { one: 'supply', title: 'Supply' },
  returns: { one: 'return', title: 'Return' },
} as const;

export const itemCount = (dealing: Dealing) =>
  (isSupplyReturn(dealing) ? dealing.returnList : dealing.orderList).length;
