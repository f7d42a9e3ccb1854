import { type FacilityInput, readFacility } from '@/domain/facilities/facility';
import { mapProductToInventory } from '@/domain/facilities/facilityInventory';
import type { Identifier } from '@/domain/identifier';
import { change, read } from '@/services/core/client';
import { readListPage, readPage } from '@/services/core/listPage';
import { needed, readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import { atMain, type Branch, failedTo } from '@/services/core/place';
import { PRODUCT_API_CONFIG } from '@/services/products/product.endpoints';
import { readOptionalNumber } from '@/utils/values/numbers';
import { readRecord } from '@/utils/values/records';
import { FACILITY_API_CONFIG } from './facility.endpoints';
import { nameMissing } from './nameMissing';

const { MAIN, SUB, UTILITY } = FACILITY_API_CONFIG;
const { PRODUCTS } = PRODUCT_API_CONFIG.ENDPOINTS;

export interface FacilityFilters {
  /** "all" or empty for every type. */
  type?: string;
  isActive?: boolean;
  searchTerm?: string;
}

export interface InventoryFilters {
  facilityId?: string;
  productId?: string;
  lowStock?: boolean;
  searchTerm?: string;
  batchNumber?: string;
  unitType?: string;
  page?: number;
  limit?: number;
}

const NOT_FOUND = 'Facility not found';
const nameMissingFacility = nameMissing(NOT_FOUND);

async function getFacilities(tenantId: Identifier, branch: Branch, filters: FacilityFilters = {}) {
  const { type, isActive, searchTerm } = filters;
  const answer = await read(atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch), {
    query: { type: type === 'all' ? undefined : type, isActive, search: searchTerm },
    fallback: failedTo('fetch', branch, 'facilities'),
  });
  return readListPage(answer, readFacility).data;
}

function getFacilityById(tenantId: Identifier, branch: Branch, facilityId: Identifier) {
  const path = atPlace(MAIN.GET_ONE, SUB.GET_ONE)(tenantId, branch, facilityId);
  const asked = { id: facilityId, as: ['facility'], readRow: readFacility };
  return readOne(path, { ...asked, optional: ['address'], fallback: 'Failed to fetch facility' })
    .then(needed(NOT_FOUND))
    .catch(nameMissingFacility);
}

async function getFacilityStats(tenantId: Identifier, branch: Branch): Promise<unknown> {
  const path = atPlace(MAIN.STATS, SUB.STATS)(tenantId, branch);
  return readRecord(await read(path, { fallback: 'Failed to fetch stats' })).data;
}

/** Returns the new facility, with whatever the response includes. */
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

/** The product list as rows of stock. */
function getInventory(tenantId: Identifier, branch: Branch, filters: InventoryFilters = {}) {
  const { facilityId, lowStock, searchTerm, productId, batchNumber, unitType } = filters;
  const query = {
    facilityId,
    lowStockOnly: lowStock || undefined,
    searchTerm,
    productId,
    batchNumber,
    unitType,
    page: filters.page || undefined,
    limit: filters.limit || undefined,
    sortBy: 'name',
    sortOrder: 'asc',
  };
  const path = atPlace(PRODUCTS.GET_MAIN_PRODUCTS, PRODUCTS.GET_SUB_PRODUCTS)(tenantId, branch);
  return readPage(path, { query, fallback: 'Failed to fetch products' }, (product) =>
    mapProductToInventory(product, facilityId),
  );
}

async function addInventory(tenantId: Identifier, branch: Branch, body: object): Promise<unknown> {
  const path = atPlace(MAIN.ADD_INVENTORY, SUB.ADD_INVENTORY)(tenantId, branch);
  return readRecord(await change('POST', path, { body, fallback: 'Failed to add inventory' })).data;
}

/** A product's stock in one facility, in base units. */
async function getProductStock(tenantId: Identifier, facilityId: Identifier, productId: Identifier) {
  const path = UTILITY.PRODUCT_STOCK(tenantId, facilityId, productId);
  const { data } = readRecord(await read(path, { fallback: 'Failed to fetch facility stock' }));
  return readOptionalNumber(readRecord(data).quantity);
}

async function ensureMainStoreExists(
  tenantId: Identifier,
  locationType = 'main',
  branch?: Branch,
): Promise<unknown> {
  const answer = await change('POST', UTILITY.ENSURE_MAIN_STORE(tenantId), {
    body: { locationType, subLocationId: branch || undefined },
    fallback: 'Failed to ensure main store',
  });
  return readRecord(answer).data;
}

async function getProductFacilitySummary(
  tenantId: Identifier,
  productId: Identifier,
  locationType = 'main',
  subLocationId?: Branch,
): Promise<unknown> {
  const answer = await read(UTILITY.PRODUCT_SUMMARY(tenantId, productId), {
    query: { locationType, subLocationId },
    fallback: 'Failed to fetch product summary',
  });
  return readRecord(answer).data;
}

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

  getInventory,
  getMainInventory: atMain(getInventory),
  getSubInventory: getInventory,

  addInventory,
  addMainInventory: atMain(addInventory),
  addSubInventory: addInventory,

  getProductStock,
  ensureMainStoreExists,
  getProductFacilitySummary,
  mapProductToInventory,
};
