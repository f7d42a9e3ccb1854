import { type Facility, readFacility } from '@/domain/facilities/facility';
import type { Identifier } from '@/domain/identifier';
import { change, read } from '@/services/core/client';
import { atPlace } from '@/services/core/path';
import { atMain, type Branch } from '@/services/core/place';
import { ServiceError } from '@/utils/failures/failures';
import { readList, readRecord } from '@/utils/values/records';
import { FACILITY_API_CONFIG } from './facility.endpoints';

const { MAIN, SUB } = FACILITY_API_CONFIG;

/** What the facility form decides. */
export type FacilityInput = Omit<Facility, 'id'>;

export interface FacilityFilters {
  /** "all" or empty for every type. */
  type?: string;
  isActive?: boolean;
  searchTerm?: string;
}

async function getFacilities(tenantId: Identifier, branch: Branch, filters: FacilityFilters = {}) {
  const { type, isActive, searchTerm } = filters;
  const answer = await read(atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch), {
    query: { type: type === 'all' ? undefined : type, isActive, search: searchTerm },
    fallback: branch ? 'Failed to fetch sub-location facilities' : 'Failed to fetch facilities',
  });
  return readList(readRecord(answer).data).map(readFacility);
}

async function getFacilityById(tenantId: Identifier, branch: Branch, facilityId: Identifier) {
  const path = atPlace(MAIN.GET_ONE, SUB.GET_ONE)(tenantId, branch, facilityId);
  const answer = await read(path, { fallback: 'Failed to fetch facility' }).catch(nameMissingFacility);
  return readFacility(readRecord(answer).data);
}

async function getFacilityStats(tenantId: Identifier, branch: Branch): Promise<unknown> {
  const path = atPlace(MAIN.STATS, SUB.STATS)(tenantId, branch);
  return readRecord(await read(path, { fallback: 'Failed to fetch stats' })).data;
}

/** Answers the new facility, as far as the service shows it. */
async function createFacility(tenantId: Identifier, branch: Branch, body: FacilityInput) {
  const path = atPlace(MAIN.CREATE, SUB.CREATE)(tenantId, branch);
  const answer = await change('POST', path, { body, fallback: 'Failed to create facility' });
  return readFacility({ ...body, ...readRecord(readRecord(answer).data) });
}

async function updateFacility(
  tenantId: Identifier,
  branch: Branch,
  facilityId: Identifier,
  body: FacilityInput,
) {
  const path = atPlace(MAIN.UPDATE, SUB.UPDATE)(tenantId, branch, facilityId);
  await change('PUT', path, { body, fallback: 'Failed to update facility' }).catch(nameMissingFacility);
}

async function deleteFacility(tenantId: Identifier, branch: Branch, facilityId: Identifier) {
  const path = atPlace(MAIN.DELETE, SUB.DELETE)(tenantId, branch, facilityId);
  await change('DELETE', path, { fallback: 'Failed to delete facility' }).catch(nameMissingFacility);
}

function nameMissingFacility(failure: unknown): never {
  const isMissing = failure instanceof ServiceError && failure.status === 404;
  throw isMissing ? new ServiceError('Facility not found', 'http_error', 404, failure.outcome) : failure;
}

/** The client of the service's facilities. */
export const FacilityService = {
  getFacilities,
  getMainFacilities: atMain(getFacilities),
  getSubFacilities: getFacilities,

  getFacilityById,
  getMainFacilityById: atMain(getFacilityById),
  getSubFacilityById: getFacilityById,

  getFacilityStats,
  getMainFacilityStats: atMain(getFacilityStats),
  getSubFacilityStats: getFacilityStats,

  createFacility,
  createMainFacility: atMain(createFacility),
  createSubFacility: createFacility,

  updateFacility,
  updateMainFacility: atMain(updateFacility),
  updateSubFacility: updateFacility,

  deleteFacility,
  deleteMainFacility: atMain(deleteFacility),
  deleteSubFacility: deleteFacility,
};
