/*
 * Lists, counts, creates, deletes and updates the users of a tenant's main location or of one of
 * its branches. Each function builds a path from the `USER` endpoints and sends it through `read`,
 * `change` or `readPaginatedList`. All of this runs within `toResult`, so an error comes back as a
 * result with `success: false` instead of being thrown. Creating and updating demand a token
 * before anything is sent. An update also needs an acting user, whom `updatePath` puts into the
 * path next to the target.
 */
import type { Identifier } from '@/domain/identifier';
import { readListedUser } from '@/domain/users/user';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { change, read } from '@/services/core/client';
import { atPlace } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { ServiceError } from '@/utils/failures/failures';
import { safeNumber } from '@/utils/values/numbers';
import { readRecord } from '@/utils/values/records';
import { messageOf, needSession, readPaginatedList, toResult } from './result';

const { USER } = API_CONFIG.ENDPOINTS;

/** The acting user is sent as `adminUserId` at the main location, whatever their role. */
export interface UpdateTarget {
  isMain: boolean;
  tenantId: Identifier;
  targetUserId: Identifier;
  adminUserId?: Identifier;
  managerUserId?: Identifier;
  subLocationId?: Branch;
}

export function getUsers(tenantId: Identifier, subLocationId?: Branch, page = 1, limit = 10, search = '') {
  return toResult(async () => {
    const path = atPlace(USER.MAIN_GET_ALL, USER.SUB_GET_ALL)(tenantId, subLocationId);
    const question = { query: { page, limit, search }, fallback: 'Failed to fetch users' };
    return { data: await readPaginatedList(path, question, readListedUser) };
  });
}

export function getUserCount(tenantId: Identifier, subLocationId?: Branch) {
  return toResult(async () => {
    const path = atPlace(USER.MAIN_COUNT, USER.SUB_COUNT)(tenantId, subLocationId);
    const answer = await read(path, { fallback: 'Failed to fetch user count' });
    const { userCount, count, total } = readRecord(answer);
    // `||` instead of `??` lets a zero give way to the next name as well: `{ count: 0, total: 7 }`
    // yields 7.
    return { data: safeNumber(userCount) || safeNumber(count) || safeNumber(total) };
  });
}

/** Returns the new user's id, if the response includes it. */
export function createUser(tenantId: Identifier, user: object, subLocationId: Branch, token: string | null) {
  return toResult(async () => {
    needSession(token);
    const path = atPlace(USER.MAIN_CREATE, USER.SUB_CREATE)(tenantId, subLocationId);
    const answer = readRecord(await change('POST', path, { body: user, fallback: 'Failed to create user' }));
    // `userId` wins over `id`. With neither, `data` is undefined but the result is still a
    // success, so callers must cope with a missing id.
    const data = (answer.userId ?? answer.id) as Identifier | undefined;
    return { data, message: messageOf(answer, 'User created successfully') };
  });
}

/** The path is the same for users of a branch. */
export function deleteUser(tenantId: Identifier, userId: Identifier) {
  return toResult(async () => {
    await change('DELETE', USER.MAIN_DELETE(tenantId, userId), { fallback: 'Failed to delete user' });
    return { data: undefined, message: 'User deleted successfully' };
  });
}

export async function updateUserByAuthorizedUser(
  token: string | null,
  changes: object,
  target: UpdateTarget,
) {
  const fallback = 'Failed to update user';
  const result = await toResult(async () => {
    needSession(token);
    // `updatePath` is called inside the operation, so that what it throws becomes a failed result
    // too, before any request is made.
    const answer = await change('PUT', updatePath(target), { body: changes, fallback });
    return { data: undefined, message: messageOf(answer, 'User updated successfully') };
  });
  if (result.success) return result;
  // The text of a `ServiceError` is shown to the user. Any other error keeps its text in `error`
  // and gets the fallback as its message: without `adminUserId` at the main location, the message
  // is "Failed to update user".
  return { ...result, message: result.failure instanceof ServiceError ? result.error : fallback };
}

/**
 * `isMain` alone chooses the branch of the code: a `subLocationId` that comes with it is ignored,
 * and `managerUserId` counts only when it is false.
 */
function updatePath(target: UpdateTarget): string {
  const { isMain, tenantId, targetUserId, adminUserId, managerUserId, subLocationId } = target;
  if (isMain) {
    if (!adminUserId) throw new Error('Admin user ID is required for main tenant update');
    return USER.UPDATE_OTHER_MAIN_USER(tenantId, adminUserId, targetUserId);
  }
  if (!managerUserId || !subLocationId) {
    throw new Error('Manager user ID and sub-location ID are required for sub-location update');
  }
  return USER.UPDATE_OTHER_SUB_USER(tenantId, subLocationId, managerUserId, targetUserId);
}
