/*
 * Supplies the facility form with type suggestions, starting values and error texts.
 */
import type { Facility, FacilityInput } from './facility';

/** The suggestions of the form. Any other text is valid, too. */
const FACILITY_TYPES = [
  'warehouse',
  'main_store',
  'sales_point',
  'packing_store',
  'retail_store',
  'distribution_center',
  'fulfillment_center',
];

/**
 * Empty text matches every suggestion; "STORE" leaves main_store, packing_store and retail_store.
 */
export const matchingFacilityTypes = (text: string) =>
  FACILITY_TYPES.filter((type) => type.includes(text.toLowerCase()));

export function facilityFormOf(facility?: Facility | null): FacilityInput {
  // These defaults replace undefined fields, and also serve a new facility, passed as null or left
  // out.
  const { name = '', type = '', address = '', isActive = true } = facility ?? {};
  return { name, type, address, isActive };
}

export function validateFacilityForm({ name, type }: FacilityInput) {
  return {
    name: name.trim() ? undefined : 'Facility name is required',
    type: type.trim() ? undefined : 'Facility type is required',
  };
}
