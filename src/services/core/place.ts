import type { Identifier } from '@/domain/identifier';
import { notSent } from '@/utils/failures/failures';

/** Null for the main location. */
export type Branch = Identifier | null;

/** The main location of a business, or one of its branches. */
export interface Place {
  tenantId: Identifier;
  subLocationId: Branch;
}

/** A place in a request. The branch may be omitted for the main location. */
export interface AtPlace {
  tenantId: Identifier;
  subLocationId?: Branch;
}

/** The main location's version of an operation. The operation itself also serves as the branches' version. */
export function atMain<Rest extends unknown[], Answer>(
  operation: (tenantId: Identifier, subLocationId: Branch, ...rest: Rest) => Answer,
) {
  return (tenantId: Identifier, ...rest: Rest) => operation(tenantId, null, ...rest);
}

/** "Failed to fetch assets", or for a branch "Failed to fetch sub-location assets". */
export const failedTo = (verb: string, branch: Branch | undefined, what: string) =>
  `Failed to ${verb} ${branch ? 'sub-location ' : ''}${what}`;

/** The branches' version of a change. Without a branch in the record it would change the main location. */
export function inBranch<Sent extends { subLocationId?: Identifier }, Answer>(
  send: (record: Sent) => Promise<Answer>,
  noun: string,
) {
  return async (record: Sent) => {
    if (record.subLocationId) return send(record);
    throw notSent(`subLocationId is required for sub-location ${noun}`);
  };
}
