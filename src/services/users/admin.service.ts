import type { Identifier } from '@/domain/identifier';
import { readLocationInfo } from '@/domain/users/locationInfo';
import { readListedUser, readSubLocation, type SubLocation } from '@/domain/users/user';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { change, nullIfMissing, read } from '@/services/core/client';
import { readListPage, readPage } from '@/services/core/listPage';
import { needed, readOne } from '@/services/core/oneRecord';
import { atPlace, type Query } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { BUSINESS } from '@/services/session/sessionRequests';
import { needSession, toResult } from './result';

const { LOCATIONS, TENANT } = API_CONFIG.ENDPOINTS;

async function getAllUsers(tenantId: Identifier, query: Query = {}) {
  const question = { query, as: 'users', totalAs: 'totalCount', fallback: 'Failed to fetch users' };
  const page = await readPage(LOCATIONS.GET_ALL_USERS(tenantId), question, readListedUser);
  const { data, ...pagination } = page;
  return { data, pagination };
}

function createUser(tenantId: Identifier, adminUserId: Identifier, body: object) {
  return change('POST', LOCATIONS.CREATE_USER(tenantId, adminUserId), {
    body,
    fallback: 'Failed to create user',
  });
}

function updateUser(tenantId: Identifier, userId: Identifier, body: object) {
  return change('PUT', LOCATIONS.UPDATE_USER(tenantId, userId), { body, fallback: 'Failed to update user' });
}

/** Unlike the others, it has the user as the first argument, and returns a result instead of throwing. */
export function deleteUser(userId: Identifier, tenantId: Identifier, token: string | null) {
  return toResult(async () => {
    needSession(token);
    await change('DELETE', LOCATIONS.DELETE_USER(tenantId, userId), { fallback: 'Failed to delete user' });
    return { data: undefined, message: 'User deleted successfully' };
  });
}

/** A business without branches gets "not found", with or without a reason. */
async function getSubLocations(tenantId: Identifier): Promise<SubLocation[]> {
  const asking = read(LOCATIONS.GET_SUB_LOCATIONS(tenantId), { fallback: 'Failed to load locations' });
  return readListPage(await asking.catch(nullIfMissing), readSubLocation).data;
}

async function getLocationInfo(tenantId: Identifier, subLocationId: Branch) {
  const path = atPlace(TENANT.GET_MAIN, TENANT.GET_SUB)(tenantId, subLocationId);
  const fallback = 'Unable to load location information';
  return readLocationInfo(await readOne(path, { ...BUSINESS, fallback }).then(needed(fallback)));
}

/** The locations of a business, and the users of all of them. */
export const adminService = {
  getAllUsers,
  createUser,
  updateUser,
  deleteUser,
  getSubLocations,
  getLocationInfo,
};
