import { readFlag, readRecord, readText } from '@/utils/values/records';

/** A place that holds stock, such as a shop or a warehouse, of the main location or of one branch. */
export interface Facility {
  id: string;
  name: string;
  /** Free text; the suggested ones are words joined by underscores. */
  type: string;
  address: string;
  isActive: boolean;
}

/** The fields that the facility form sets. */
export type FacilityInput = Omit<Facility, 'id'>;

/** "main_store" reads "main store". */
export const facilityTypeText = (type: string) => type.replaceAll('_', ' ');

/** Reads a facility as the service sent it. One that doesn't say otherwise is in use. */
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
