import { asked, inPeriod, listPage } from '../../http/lists';
import { found, Refusal } from '../../http/refusal';
import { at, type Call, route } from '../../http/router';
import { fullName } from '../../ledgers';
import { withPagination } from './page';
import type { UserActivity } from './records';
import { staffOf } from './staff';

export const activityRoutes = [
  route(
    'GET',
    [
      '/api/tenants/:tenantId/tenantUsers/userActivities',
      '/api/tenants/:tenantId/tenantUsers/sub-location/:subLocationId/user-activities',
    ],
    ({ place, user, query }) => {
      const seesAll = ['admin', 'manager'].includes(user.tenantUserRole);
      return activityPage(
        place.activities.filter((entry) => seesAll || entry.userId === user.id),
        query,
      );
    },
  ),
  route('GET', at('/tenantUsers/userActivities/:userId'), (call) =>
    activityPage(entriesOfUser(call), call.query),
  ),
  route('GET', at('/tenantUsers/:userId/activities/:activityId'), (call) => ({
    data: found(
      entriesOfUser(call).find((entry) => entry.id === call.params.activityId),
      'Activity',
    ),
  })),
];

/** For the user, for admins, managers and accountants of the place, and for the main location's admin. */
function entriesOfUser({ world, user, place, params }: Call<'userId'>): UserActivity[] {
  const readers =
    user.subLocationId === place.tenant.subLocationId ? ['admin', 'manager', 'accountant'] : ['admin'];
  if (params.userId !== user.id && !readers.includes(user.tenantUserRole)) {
    throw new Refusal(403, 'These are not your activities');
  }
  const { id } = found(
    staffOf(world, place).find((one) => one.id === params.userId),
    'User',
  );
  return place.activities.filter((entry) => entry.userId === id);
}

function activityPage(entries: UserActivity[], query: URLSearchParams) {
  const during = inPeriod(query);
  const wanted = entries.filter(
    (entry) => during(entry.timestamp) && asked(query, 'activityType', entry.activityType),
  );
  // Reversed, so that the later one of two entries with the same time comes first.
  const page = listPage(wanted.reverse(), {
    query,
    search: (entry) => [
      entry.activityDescription,
      entry.activityType,
      fullName(entry),
      entry.email,
      ...[entry.ipAddress].flat(),
    ],
    sortBy: 'timestamp',
    sortOrder: 'desc',
    show: (entry) => entry,
  });
  return withPagination(page);
}
