import type { Identifier } from '@/domain/identifier';

/** Who creates a record, and where. */
export interface Author {
  tenantId: Identifier;
  /** Null at the main location. */
  subLocationId: Identifier | null;
  fName: string;
  lName: string;
}
