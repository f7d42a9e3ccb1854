import { usersOf } from '../../business';
import { maySeeUser } from '../../http/access';
import { asked, listPage } from '../../http/lists';
import { found, optionalText, Refusal } from '../../http/refusal';
import { at, type Call, LEADERS, OFFICE, type Rule, route } from '../../http/router';
import { fullName } from '../../ledgers';
import { type Business, type Place, placeOf, type World } from '../../world';
import type { User } from '../session/records';
import { actorOf } from './activities';
import { withPagination } from './page';
import { changeProfile, changeUser, createUser, deleteUser, staffOf } from './staff';
import { readChanges, readNewUser, readProfile } from './userForm';
import { mailVerificationLink } from './verification';

/** For paths without a branch form, only the main location's admin. */
const ADMIN: Rule = { roles: ['admin'] };

const placeUserRoutes = [
  route(
    'GET',
    at('/users'),
    ({ world, place, query }) => withPagination(userPage(staffOf(world, place), query, (user) => user)),
    OFFICE,
  ),
  route('GET', at('/users/count'), ({ world, place }) => ({ userCount: staffOf(world, place).length })),
  route('POST', at('/users/create'), (call) => create(call, call.place), LEADERS),
  route(
    'PUT',
    [
      '/api/tenants/:tenantId/admin-user/:actingId/updateUsers/:userId',
      '/api/tenants/:tenantId/sub-location/:subLocationId/manager-user/:actingId/updateUsers/:userId',
    ],
    (call) => {
      checkOwnId(call.user, call.params.actingId);
      return change(call, staffOf(call.world, call.place));
    },
    OFFICE,
  ),
  route('DELETE', '/api/tenants/:tenantId/users/:userId', remove, { ...LEADERS, branchUsersToo: true }),
];

const allUserRoutes = [
  route(
    'GET',
    '/api/tenants/:tenantId/all-users',
    (call) => {
      const { world, query } = call;
      const users = everybody(call).filter(
        (user) =>
          asked(query, 'isActive', String(user.isActive)) &&
          asked(query, 'tenantUserRole', user.tenantUserRole),
      );
      const { data, total, page, limit } = userPage(users, query, (user) => withLocation(world, user));
      return { users: data, totalCount: total, currentPage: page, itemsPerPage: limit };
    },
    ADMIN,
  ),
  route(
    'POST',
    '/api/tenants/:tenantId/create/user/admin-user/:actingId',
    (call) => {
      checkOwnId(call.user, call.params.actingId);
      const { main, branches } = businessOf(call);
      const branchId = optionalText(call.body, 'locationId') ?? '';
      return create(call, call.body.locationType === 'sub' ? found(branches.get(branchId), 'Branch') : main);
    },
    ADMIN,
  ),
  route(
    'PUT',
    '/api/tenants/:tenantId/update-other-users/:userId',
    (call) => change(call, everybody(call)),
    ADMIN,
  ),
  route('DELETE', '/api/tenants/:tenantId/users/delete/:userId', remove, ADMIN),
  route(
    'GET',
    '/api/admin/sub-locations/tenant/:tenantId',
    (call) => {
      const { branches } = businessOf(call);
      if (branches.size === 0) throw new Refusal(404, 'No sub-locations found');
      return [...branches].map(([id, { tenant }]) => ({ id, name: tenant.name }));
    },
    ADMIN,
  ),
];

const profileRoute = route(
  'PUT',
  [
    '/api/tenant/:tenantId/tenantUsers/:userId/profile',
    '/api/tenant/:tenantId/sub-location/:subLocationId/tenantUsers/:userId/profile',
  ],
  (call) => {
    checkOwnId(call.user, call.params.userId);
    changeProfile(call.world, actorOf(call), readProfile(call.body));
    return { success: true, message: 'Profile updated successfully', updatedUser: call.user };
  },
);

export const userRoutes = [...placeUserRoutes, ...allUserRoutes, profileRoute];

function create(call: Call<never>, place: Place) {
  const user = createUser(call.world, actorOf(call), place, readNewUser(call.body));
  if (!user.isVerified) mailVerificationLink(call.world, user);
  return { success: true, message: 'User created successfully', userId: user.id };
}

function change(call: Call<'userId'>, candidates: User[]) {
  const user = candidates.find(({ id }) => id === call.params.userId);
  changeUser(call.world, actorOf(call), found(user, 'User'), readChanges(call.body));
  return { success: true, message: 'User updated successfully' };
}

function remove(call: Call<'userId'>) {
  const user = everybody(call).find((one) => one.id === call.params.userId && maySeeUser(call.user, one));
  deleteUser(call.world, actorOf(call), found(user, 'User'));
  return { success: true, message: 'User deleted successfully' };
}

function checkOwnId(user: User, id: string): void {
  if (id !== user.id) throw new Refusal(403, 'This is not your account');
}

const businessOf = ({ world, user }: Call<never>): Business =>
  found(world.businesses.get(user.tenantId), 'Tenant');

function everybody(call: Call<never>): User[] {
  return usersOf(call.world, businessOf(call));
}

/** Newest first, so that a new user is visible. */
function userPage<Shown>(users: User[], query: URLSearchParams, show: (user: User) => Shown) {
  return listPage(users, {
    query,
    search: (user) => [fullName(user), user.email, user.phone],
    sortBy: 'createdAt',
    sortOrder: 'desc',
    show,
  });
}

function withLocation(world: World, user: User) {
  const { tenant, activities } = placeOf(world, user);
  const signIn = activities.findLast((entry) => entry.userId === user.id && entry.activityType === 'login');
  return {
    ...user,
    locationType: user.type ?? 'main',
    locationId: user.subLocationId ?? user.tenantId,
    locationName: tenant.name,
    lastLogin: signIn?.timestamp ?? null,
    isTenantAdmin: user.tenantUserRole === 'admin',
  };
}
