/*
 * Handles what users do with their own account: checking a token, reading and saving a profile,
 * changing or resetting a password, and verifying a new account. Two sources tell who the user is:
 * `identityOf` asks the server about a token, and `storedUser` reads the record kept on the
 * device. `currentUser` combines them, taking the stored record and correcting its place by the
 * token check. The exported requests run within `toResult` and report errors as results.
 * `getErrorType` stands apart and sorts an error text into a category that a caller can act on.
 */
import { type Identifier, sameId } from '@/domain/identifier';
import { isBranchUser, readTenantUser, type TenantUser } from '@/domain/session/session';
import type { ProfileValues } from '@/domain/users/profile';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { change, read } from '@/services/core/client';
import { needed, readOne } from '@/services/core/oneRecord';
import { secureStorage } from '@/services/core/secureStorage';
import { classifyNetworkError, ServiceError } from '@/utils/failures/failures';
import { withinSession } from '@/utils/sessionScope';
import { isRecord, readFlag, readRecord, readText } from '@/utils/values/records';
import { messageOf, needSession, toResult } from './result';

const { AUTH, USER } = API_CONFIG.ENDPOINTS;

type Token = string | null;

interface TokenIdentity {
  userId?: Identifier;
  tenantId?: Identifier;
  email?: string;
  isSubLocation?: boolean;
  subLocationId?: Identifier;
}

/**
 * Asks the server whom a token belongs to. The fields can be missing, since the response is only
 * taken apart here; callers check those they need.
 */
async function identityOf(token: Token): Promise<TokenIdentity> {
  try {
    const answer = await read(AUTH.VERIFY_TOKEN, { token, fallback: 'Token verification failed' });
    const { userId, tenantId, email, isSubLocation, subLocationId }: TokenIdentity = readRecord(answer);
    return { userId, tenantId, email, isSubLocation: readFlag(isSubLocation), subLocationId };
  } catch (failure) {
    // `status` is falsy for anything but a `ServiceError` with an HTTP status that isn't
    // classified as a network error. Such failures are rethrown unchanged, so a lost connection
    // isn't reported as a bad token. A refusal with 401 becomes "Invalid or expired token" and
    // keeps its 401, which `currentUser` looks for.
    const status = failure instanceof ServiceError && !classifyNetworkError(failure) && failure.status;
    throw status ? new ServiceError('Invalid or expired token', 'http_error', status) : failure;
  }
}

export async function verifyToken(token: Token) {
  const result = await toResult(() => identityOf(token));
  // The error text doubles as the message for the user.
  return result.success ? result : { ...result, message: result.error };
}

/** The user that a token belongs to. */
export function getUser(token: Token) {
  return toResult(async () => {
    const { userId, tenantId, isSubLocation, subLocationId } = await identityOf(token);
    if (!userId || !tenantId) throw new Error('Required user information missing from token');
    // Without this check a branch user with no branch id would be looked up at the main location,
    // because `userPath` takes a missing branch to mean that.
    if (isSubLocation && !subLocationId)
      throw new Error('Sub-location ID is required for sub-location users');
    const path = userPath(tenantId, isSubLocation ? subLocationId : null, userId);
    const asked = { id: userId, as: ['user'], readRow: readTenantUser, token };
    return { user: await readOne(path, { ...asked, fallback: 'Failed to fetch user data' }) };
  });
}

function userPath(tenantId: Identifier, branch: TenantUser['subLocationId'], userId: Identifier): string {
  return branch ? USER.SUB_GET(tenantId, branch, userId) : USER.MAIN_GET(userId);
}

/**
 * Throws if nobody is stored, so operations that start from the stored user end as failed results
 * before they send their main request.
 */
async function storedUser(): Promise<TenantUser> {
  const user = await withinSession(secureStorage.getUser());
  if (!user) throw new Error('No user data found');
  return user;
}

/** Updates a user with the record in a response, which is the response itself or has one of several names. */
function overlaid(user: TenantUser, answer: unknown, names: string[]): TenantUser {
  // When the response itself is the record, its `success` and `message` must not end up among the
  // user's fields.
  const { success: _success, message: _message, ...bare } = readRecord(answer);
  // The first name that holds a record wins, in the order given. For `{ data: null, user: {…} }`
  // and the names `updatedUser`, `data`, `user`, that is `user`. If none does, the response itself
  // is used.
  const record = names.map((name) => bare[name]).find(isRecord) ?? bare;
  // Fields of the response override those of the user. If the merged record can't be read as a
  // user, the user is returned as passed in.
  return readTenantUser({ ...user, ...record }) ?? user;
}

/**
 * The user at the place that a token check reports. Records of the main location have no branch, so a user
 * who was moved there would otherwise stay in the former one. Without a place in the response, the user stays
 * where they are.
 */
function atPlaceOf({ isSubLocation, subLocationId }: TokenIdentity, user: TenantUser): TenantUser {
  // An unknown place and a branch without an id are both too little to move the user by.
  if (isSubLocation === undefined || (isSubLocation && !subLocationId)) return user;
  // For an unchanged place the same object is returned, which keeps the branch's name and slug.
  if (isSubLocation ? sameId(subLocationId, user.subLocationId) : !isBranchUser(user)) return user;
  // All four fields describe the former place and must go together. A user stored at branch 3 whom
  // the check reports at branch 5 gets type `sub` and id 5, but no name or slug, since the check
  // supplies neither.
  const { type: _type, subLocationId: _id, subLocationName: _name, subLocationSlug: _slug, ...rest } = user;
  return isSubLocation ? { ...rest, type: 'sub', subLocationId } : rest;
}

/** The stored user. Their place is updated, unless the token check fails for another reason than the token. */
async function currentUser(token: Token): Promise<TenantUser> {
  const stored = await storedUser();
  try {
    return atPlaceOf(await identityOf(token), stored);
  } catch (failure) {
    // 401 and 403 mean that the token itself was refused, so the stored user must not be used.
    // After a 404, a 500 or a lost connection the stored place is good enough to go on with.
    if (failure instanceof ServiceError && [401, 403].includes(failure.status ?? 0)) throw failure;
    return stored;
  }
}

/**
 * `userId` may be another user's. The signed-in user supplies only the place in which to look, and
 * the tenant fields that the record may lack. Their `id` is blanked before the merge, so that it
 * can't pass for the id of a record without one.
 */
export function getUserById(token: Token, userId: Identifier) {
  return toResult(async () => {
    const user = await currentUser(token);
    const data = await readOne(userPath(user.tenantId, user.subLocationId, userId), {
      ...{ id: userId, as: ['user'], token, fallback: 'Failed to get user' },
      // The record may lack the business.
      readRow: (record) => readTenantUser({ ...user, id: undefined, ...readRecord(record) }),
    }).then(needed('User not found'));
    return { data, message: 'User data retrieved successfully' };
  });
}

/** Saves the signed-in user's profile. The caller updates the session. */
export function updateUser(token: Token, profile: ProfileValues) {
  return toResult(async () => {
    needSession(token);
    const user = await storedUser();
    // The stored place decides here; the token isn't checked first. The two endpoints take the
    // user and the tenant in opposite order.
    const path = user.subLocationId
      ? USER.SUB_UPDATE_PROFILE(user.tenantId, user.subLocationId, user.id)
      : USER.MAIN_UPDATE_PROFILE(user.id, user.tenantId);
    const answer = await change('PUT', path, { body: profile, fallback: 'Failed to update profile' });
    return {
      // What was sent is saved, even if the response doesn't include it.
      data: overlaid({ ...user, ...profile }, answer, ['updatedUser', 'data', 'user']),
      message: messageOf(answer, 'Profile updated successfully'),
    };
  });
}

export function changePasswordAuthenticated(token: Token, currentPassword: string, newPassword: string) {
  return toResult(async () => {
    needSession(token);
    // The user id in the path comes from the token check, not from the stored user. A refused
    // token therefore ends the operation before either password is sent.
    const { userId, isSubLocation, email } = await withinSession(identityOf(token));
    if (!userId) throw new Error('Missing user information from token');
    const path = (isSubLocation ? AUTH.SUB_PASSWORD_CHANGE_AUTH : AUTH.MAIN_PASSWORD_CHANGE_AUTH)(userId);
    const body = { currentPassword, newPassword };
    await change('POST', path, { body, fallback: 'Failed to change password' });
    return { data: { email: readText(email) }, message: 'Password changed successfully' };
  });
}

export function requestPasswordReset(email: string, userType?: string) {
  return toResult(async () => {
    // Anything but `main`, including a missing type, counts as a branch user.
    // `resetPasswordWithToken` follows the same rule, so both steps of a reset must be given the
    // same type.
    const path = (userType === 'main' ? AUTH.MAIN_PASSWORD_RESET : AUTH.SUB_PASSWORD_RESET)(email);
    await change('POST', path, { fallback: 'Failed to request password reset' });
    return { data: { email }, message: 'Password reset link sent to your email' };
  });
}

export function resetPasswordWithToken(
  userEmail: string,
  newPassword: string,
  resetToken: string,
  userType?: string,
) {
  return toResult(async () => {
    const path = userType === 'main' ? AUTH.MAIN_PASSWORD_CHANGE : AUTH.SUB_PASSWORD_CHANGE;
    const body = { userEmail, newPassword, resetToken };
    const answer = await change('POST', path, { body, fallback: 'Failed to reset password' });
    return { data: { email: userEmail }, message: messageOf(answer, 'Password reset successfully') };
  });
}

/** @param token from the link in a new user's mail */
export function verifyUser(token: string, userType = 'main') {
  return toResult(async () => {
    // Unlike in the password resets, a missing type means `main` here, through the parameter's
    // default.
    const path = userType === 'main' ? AUTH.VERIFY_USER.MAIN : AUTH.VERIFY_USER.SUB;
    const data = await read<unknown>(path, { query: { token }, fallback: 'Failed to verify user' });
    return { data, message: messageOf(data, 'User verified successfully') };
  });
}

// The first match counts: "This email is not verified" is about the verification.
const ERROR_TYPES = [
  ['verification', /verification|verified/i],
  ['suspended', /suspended|deactivated/i],
  ['credentials', /password|credentials/i],
  ['account', /email|user/i],
] as const;

/**
 * Tries the patterns from top to bottom: "Wrong password for this user" is about `credentials`,
 * although "user" would also match `account`. The patterns have no `g` flag and must not get one,
 * as `test` would then remember its position between calls.
 */
export function getErrorType(text: string) {
  return ERROR_TYPES.find(([, words]) => words.test(text))?.[0] ?? 'general';
}
