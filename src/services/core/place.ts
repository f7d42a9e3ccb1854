import type { Identifier } from '@/domain/identifier';
import { notSent } from '@/utils/failures/failures';

/** The branch of a place; null at the main location. */
export type Branch = Identifier | null;

/** A business's main location, or one of its branches. */
export interface Place {
  tenantId: Identifier;
  subLocationId: Branch;
}

/** The place as a request names it: one for the main location may leave the branch out. */
export interface AtPlace {
  tenantId: Identifier;
  subLocationId?: Branch;
}

/** The main location's form of an operation that is written for any place. A branch's form is the operation itself. */
export function atMain<Rest extends unknown[], Answer>(
  operation: (tenantId: Identifier, subLocationId: Branch, ...rest: Rest) => Answer,
) {
  return (tenantId: Identifier, ...rest: Rest) => operation(tenantId, null, ...rest);
}

/** "Failed to fetch assets", and for a branch "Failed to fetch sub-location assets". */
export const failedTo = (verb: string, branch: Branch | undefined, what: string) =>
  `Failed to ${verb} ${branch ? 'sub-location ' : ''}${what}`;

/** A branch's form of a change whose record names its place: without a branch it would land at the main location. */
export function inBranch<Sent extends { subLocationId?: Identifier }, Answer>(
  send: (record: Sent) => Promise<Answer>,
  noun: string,
) {
  return async (record: Sent) => {
    if (record.subLocationId) return send(record);
    throw notSent(`subLocationId is required for sub-location ${noun}`);
  };
}
