/*
 * Tests the user services against a local service that plays the server and can be told to fail in
 * chosen ways. Before each test a new business is created, and `signIn` logs in its admin through
 * the real session store. One test follows a user from creation to deletion at both kinds of
 * location. The others cover changes that must not be sent, damaged or lost responses, failing
 * token checks and the sorting of error texts.
 */
import { profileValuesOf } from '@/domain/users/profile';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { outcomeOf } from '@/utils/failures/failures';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { adminService } from './admin.service';
import { getUser } from './ownAccount';
import { dataOf } from './result';
import { userService } from './user.service';
import { readActivitiesOfUser, readActivityOfUser } from './userActivities';

const service = testing(API_CONFIG.BASE_URL);

let business: TestBusiness;
let tenantId: string;

// Counts and faults are tied to the tenant, so a new one for each test keeps them from affecting
// each other.
beforeEach(async () => {
  business = await service.createBusiness({ empty: true });
  tenantId = business.tenantId;
});

/**
 * Logs in before any request, because the services read the stored user and the token from the
 * session. `branch` is null at the main location.
 */
async function signIn(where: 'main' | 'branch' = 'main') {
  const user = userOf(business, 'admin', where);
  await useAuthStore.getState().login(user.email, user.password);
  return { user, token: useAuthStore.getState().token, branch: user.subLocationId ?? null };
}

/**
 * Despite its kind, the fault can carry any status: with 200 it passes off a prepared body as a
 * normal response.
 */
const answerNext = (status: number, body: unknown) =>
  service.addFault({ tenantId, kind: 'refuse', status, body });

test.each(['main', 'branch'] as const)(
  'a user of the %s location from creation to deletion',
  async (where) => {
    const { user, token, branch } = await signIn(where);
    const email = `nia@${tenantId}.test`;
    const body = { fName: 'Nia', lName: 'Okoro', email, tenantUserRole: 'attendant', password: 'secret' };
    const count = () => dataOf(userService.getUserCount(tenantId, branch));
    const before = await count();
    const targetUserId = (await dataOf(userService.createUser(tenantId, body, branch, token))) ?? '';
    expect(await count()).toBe(before + 1);

    const { link } = await service.lastMail(email);
    await dataOf(userService.verifyUser(link.split('token=')[1] ?? '', branch ? 'sub' : 'main'));
    // The two locations name the acting user differently, and `updatePath` throws if the matching
    // field is missing.
    const acting = branch ? { managerUserId: user.id, subLocationId: branch } : { adminUserId: user.id };
    const target = { isMain: !branch, tenantId, targetUserId, ...acting };
    await dataOf(userService.updateUserByAuthorizedUser(token, { lName: 'Eze' }, target));
    // One row proves two earlier steps: `lName` comes from the update and `isVerified` from
    // following the link in the mail.
    expect(await dataOf(userService.getUsers(tenantId, branch, 1, 10, 'nia'))).toMatchObject({
      items: [{ lName: 'Eze', isVerified: true }],
      total: 1,
    });

    await dataOf(userService.requestPasswordReset(email, branch ? 'sub' : 'main'));
    // The token ends at the next `&`, so that further parameters in the link don't become part of
    // it.
    const resetToken = /token=([^&]+)/i.exec((await service.lastMail(email)).link)?.[1] ?? '';
    await dataOf(userService.resetPasswordWithToken(email, 'Fresh1234', resetToken, branch ? 'sub' : 'main'));
    // Logging in with the new password shows that the reset took effect, not just that it was
    // answered with a success.
    await service.as({ email, password: 'Fresh1234' });

    await dataOf(userService.deleteUser(tenantId, targetUserId));
    expect(await count()).toBe(before);
    const own = { tenantId, subLocationId: branch, userId: user.id };
    // The deletion is recorded under the admin who carried it out, so it is the admin's activities
    // that are searched.
    const { items } = (await readActivitiesOfUser(own, { searchTerm: 'Deleted' })).data;
    expect(items).toMatchObject([{ activityType: 'user_deleted' }]);
    expect(await readActivityOfUser(own, items[0]?.id ?? '')).toMatchObject(items[0] ?? {});
    // This is `getUser` of `ownAccount`, which finds the user by the token alone;
    // `userService.getUser` takes an id as well.
    expect(await getUser(token)).toMatchObject({ success: true, user: { id: user.id } });
  },
);

test('a change that lacks the acting user, the session or a good token is not sent', async () => {
  const { token } = await signIn();
  // The spy has no replacement, so requests still go out and are merely recorded. It starts after
  // the login, whose requests must not count.
  const send = jest.spyOn(globalThis, 'fetch');
  const target = { isMain: true, tenantId, targetUserId: 1 };
  expect(await userService.updateUserByAuthorizedUser(token, {}, target)).toMatchObject({
    message: 'Failed to update user',
    error: 'Admin user ID is required for main tenant update',
  });
  expect(await userService.createUser(tenantId, {}, null, null)).toMatchObject({
    error: 'You must be logged in',
  });
  expect(await userService.changePasswordAuthenticated('a.b.c', 'old', 'new')).toMatchObject({
    error: 'Invalid or expired token',
  });
  // Just one request is expected: the token check for `a.b.c`, a GET. The update fails on the
  // missing admin id and the creation on the missing token, both before sending.
  const methods = send.mock.calls.map(([, request]) => request?.method ?? 'GET');
  // Restored before the last expectation, so that a failure there doesn't leave the spy in place
  // for later tests.
  send.mockRestore();
  expect(methods).toEqual(['GET']);
});

test('an unreadable yes is a success, a "success" of false is none, and a lost answer leaves a doubt', async () => {
  const { user, token } = await signIn();
  const save = () => userService.updateUser(token, { ...profileValuesOf(user), fName: 'Nia' });
  // The change was made but its response can't be read. The new name must then come from the
  // profile that was sent.
  await service.addFault({ tenantId, kind: 'garbled answer' });
  expect(await save()).toMatchObject({ success: true, data: { id: user.id, fName: 'Nia' } });
  // A status of 200 isn't enough: `success: false` in the body makes it a failure, with the body's
  // message as the error.
  await answerNext(200, { success: false, message: 'Not today' });
  expect(await save()).toMatchObject({ success: false, error: 'Not today' });
  await service.addFault({ tenantId, kind: 'lost after' });
  // `dataOf` rethrows the original error, which `outcomeOf` needs. The request may have been
  // carried out before its answer was lost, so the outcome is neither done nor refused.
  expect(outcomeOf(await dataOf(save()).catch((failure) => failure))).toBe('unknown');
});

test("a profile is read whatever becomes of the token's check, unless the token is refused", async () => {
  const { user, token } = await signIn('branch');
  const readAfter = async (status: number) => {
    await service.addFault({ tenantId, path: '/verify-token', kind: 'refuse', status });
    return userService.getUser(token, user.id);
  };
  // None of these statuses says that the token is bad, so the stored place is used and the profile
  // is still read. The 401 below does say so and ends the operation.
  for (const status of [404, 500, 503]) {
    expect(await readAfter(status)).toMatchObject({ success: true, data: { id: user.id } });
  }
  expect(await readAfter(401)).toMatchObject({ error: 'Invalid or expired token' });
});

test('odd answers: a count under another name, a list without figures, a failed look for branches', async () => {
  await signIn();
  // A count of zero is passed over in favour of `total`.
  await answerNext(200, { count: 0, total: 7 });
  expect(await dataOf(userService.getUserCount(tenantId))).toBe(7);
  // Without its figures a list can't be paged, so it must fail rather than seem empty.
  await answerNext(200, { data: [] });
  expect(await userService.getUsers(tenantId)).toMatchObject({ success: false });
  // A 404 means that there are no branches, while a 500 leaves the question open and must throw.
  await answerNext(404, {});
  expect(await adminService.getSubLocations(tenantId)).toEqual([]);
  await answerNext(500, {});
  await expect(adminService.getSubLocations(tenantId)).rejects.toThrow('Failed to load locations');
});

// The first and third texts match more than one pattern, which pins down the order of the
// patterns: "email" and "user" alone would make both `account`.
test.each([
  ['This email is not verified', 'verification'],
  ['User deactivated', 'suspended'],
  ['Wrong password for this user', 'credentials'],
  ['Unknown EMAIL', 'account'],
  ['', 'general'],
])('"%s" is a matter of %s', (text, kind) => {
  expect(userService.getErrorType(text)).toBe(kind);
});
