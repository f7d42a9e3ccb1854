import type { Facility } from '@/domain/facilities/facility';
import type { OrderRecord } from './supply';
import { deliveryFacilityId, isSupplyReturn } from './supplyRules';

const TYPE_LABELS = new Map([
  ['main_store', 'Main Store'],
  ['warehouse', 'Warehouse'],
  ['retail', 'Retail'],
]);

export interface FacilityDisplay {
  name: string;
  /** Its label; "unknown" if the facility is unknown. */
  type: string;
  fullDisplay: string;
  address?: string;
}

/** The facility's display name. Unknown ones show the start of their id. */
export function facilityDisplay(id: string | undefined, facility: Facility | undefined): FacilityDisplay {
  if (!id) return { name: 'Not assigned', type: 'unknown', fullDisplay: 'Not assigned' };
  if (!facility) return { name: `${id.slice(0, 8)}...`, type: 'unknown', fullDisplay: id };
  const { name, address } = facility;
  const type = TYPE_LABELS.get(facility.type) ?? facility.type;
  return { name, type, address, fullDisplay: `${name} (${type})${address && ` - ${address}`}` };
}

/** The source or destination of a record's goods. */
export interface FacilityInfo {
  name: string;
  /** A type's label, "unknown" or "multiple". */
  type: string;
  display: string;
  /** Only if there are several. */
  allFacilities?: { name: string; type: string }[];
}

export function getFacilityInfo(record: OrderRecord, facilities: readonly Facility[]): FacilityInfo {
  const find = (id?: string) => facilities.find((facility) => facility.id === id);
  const named = (id?: string) => {
    const { name, type } = facilityDisplay(id, find(id));
    return { name, type };
  };
  const ids = isSupplyReturn(record)
    ? []
    : (record.deliveryHistory ?? []).map((delivery) => deliveryFacilityId(record, delivery));
  const allFacilities = [...new Set(ids.filter(Boolean))].map(named);
  const [first = named(record.facilityId), ...others] = allFacilities;
  const { name, type } = first;

  if (others.length > 0) {
    return { name, type: 'multiple', display: `${name} +${others.length} more`, allFacilities };
  }
  const isBare = allFacilities.length === 0 && !find(record.facilityId);
  return { name, type, display: isBare ? (record.facilityId ?? name) : `${name} (${type})` };
}
