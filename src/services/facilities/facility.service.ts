import { type Facility, readFacility } from '@/domain/facilities/facility';
import type { Identifier } from '@/domain/identifier';
import { change, read } from '@/services/core/client';
import { ServiceError } from '@/utils/failures/failures';
import { readRecord } from '@/utils/values/records';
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

async function getAll(path: string, filters: FacilityFilters = {}, fallback: string): Promise<Facility[]> {
  const { type, isActive, searchTerm } = filters;
  const query = { type: type === 'all' ? undefined : type, isActive, search: searchTerm };
  const { data } = readRecord(await read(path, { query, fallback }));
  return Array.isArray(data) ? data.map(readFacility) : [];
}

async function getOne(path: string): Promise<Facility> {
  const answer = await orNotFound(read(path, { fallback: 'Failed to fetch facility' }));
  return readFacility(readRecord(answer).data);
}

/** Answers the new facility, as far as the service shows it. */
async function create(path: string, body: FacilityInput): Promise<Facility> {
  const answer = await change('POST', path, { body, fallback: 'Failed to create facility' });
  return readFacility({ ...body, ...readRecord(readRecord(answer).data) });
}

async function update(path: string, body: FacilityInput): Promise<void> {
  await orNotFound(change('PUT', path, { body, fallback: 'Failed to update facility' }));
}

async function remove(path: string): Promise<void> {
  await orNotFound(change('DELETE', path, { fallback: 'Failed to delete facility' }));
}

async function getStats(path: string): Promise<unknown> {
  return readRecord(await read(path, { fallback: 'Failed to fetch stats' })).data;
}

async function orNotFound<Answer>(request: Promise<Answer>): Promise<Answer> {
  try {
    return await request;
  } catch (failure) {
    const isMissing = failure instanceof ServiceError && failure.status === 404;
    throw isMissing ? new ServiceError('Facility not found', 'http_error', 404) : failure;
  }
}

/** The client of the service's facilities. */
export const FacilityService = {
  getMainFacilities: (tenantId: Identifier, filters?: FacilityFilters) =>
    getAll(MAIN.GET_ALL(tenantId), filters, 'Failed to fetch facilities'),
  getSubFacilities: (tenantId: Identifier, subLocationId: Identifier, filters?: FacilityFilters) =>
    getAll(SUB.GET_ALL(tenantId, subLocationId), filters, 'Failed to fetch sub-location facilities'),

  getMainFacilityById: (tenantId: Identifier, facilityId: Identifier) =>
    getOne(MAIN.GET_ONE(tenantId, facilityId)),
  getSubFacilityById: (tenantId: Identifier, subLocationId: Identifier, facilityId: Identifier) =>
    getOne(SUB.GET_ONE(tenantId, subLocationId, facilityId)),

  createMainFacility: (tenantId: Identifier, facility: FacilityInput) =>
    create(MAIN.CREATE(tenantId), facility),
  createSubFacility: (tenantId: Identifier, subLocationId: Identifier, facility: FacilityInput) =>
    create(SUB.CREATE(tenantId, subLocationId), facility),

  updateMainFacility: (tenantId: Identifier, facilityId: Identifier, facility: FacilityInput) =>
    update(MAIN.UPDATE(tenantId, facilityId), facility),
  updateSubFacility: (
    tenantId: Identifier,
    subLocationId: Identifier,
    facilityId: Identifier,
    facility: FacilityInput,
  ) => update(SUB.UPDATE(tenantId, subLocationId, facilityId), facility),

  deleteMainFacility: (tenantId: Identifier, facilityId: Identifier) =>
    remove(MAIN.DELETE(tenantId, facilityId)),
  deleteSubFacility: (tenantId: Identifier, subLocationId: Identifier, facilityId: Identifier) =>
    remove(SUB.DELETE(tenantId, subLocationId, facilityId)),

  getMainFacilityStats: (tenantId: Identifier) => getStats(MAIN.STATS(tenantId)),
  getSubFacilityStats: (tenantId: Identifier, subLocationId: Identifier) =>
    getStats(SUB.STATS(tenantId, subLocationId)),
};
