import type { Identifier } from '@/domain/identifier';

/** The branch of a place; null at the main location. */
export type Branch = Identifier | null;

/** A business's main location, or one of its branches. */
export interface Place {
  tenantId: Identifier;
  subLocationId: Branch;
}

/** The main location's form of an operation that is written for any place. A branch's form is the operation itself. */
export function atMain<Rest extends unknown[], Answer>(
  operation: (tenantId: Identifier, subLocationId: Branch, ...rest: Rest) => Answer,
) {
  return (tenantId: Identifier, ...rest: Rest) => operation(tenantId, null, ...rest);
}
