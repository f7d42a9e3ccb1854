import { readFlag, readRecord, readText } from '@/utils/values/records';

/** A shop, warehouse or the like that holds stock, of the main location or of one branch. */
export interface Facility {
  id: string;
  name: string;
  /** Free text; the suggested types are words joined by underscores. */
  type: string;
  address: string;
  isActive: boolean;
}

/** The fields that the facility form sets. */
export type FacilityInput = Omit<Facility, 'id'>;

/** "main_store" becomes "main store". */
export const facilityTypeText = (type: string) => type.replaceAll('_', ' ');

/** Parses a facility from the service. It is active unless the service says otherwise. */
export function readFacility(value: unknown): Facility {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    name: readText(record.name),
    type: readText(record.type),
    address: readText(record.address),
    isActive: readFlag(record.isActive) ?? true,
  };
}
