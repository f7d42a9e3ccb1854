import { maySeeUser } from '../../http/access';
import { listPage } from '../../http/lists';
import { found, Refusal } from '../../http/refusal';
import { type Call, route } from '../../http/router';
import { sum } from '../../ledgers';
import { placesOf } from '../../world';
import { titleOf } from '../accounts/payments';
import { earningRecords, revenueOf } from '../finance/earnings';
import type { Sale } from '../sales/records';
import type { RenderedService } from '../services/records';

const OWN = { branchUsersToo: true };

export const dashboardRoutes = [
  route(
    'GET',
    '/api/tenants/:tenantId/users/:userId/dashboard-stats',
    (call) => {
      const { sales, services } = recordsOf(call);
      const everywhere = placesAsked(call).flatMap((place) => earningRecords(place, call.query));
      return {
        success: true,
        data: {
          sales: {
            total: sales.length,
            revenue: revenueOf(sales),
            itemsSold: sum(
              sales.flatMap((sale) => sale.salesList),
              (line) => line.product.quantity,
            ),
          },
          services: { total: services.length, revenue: revenueOf(services) },
          organization: { totalRevenue: revenueOf(everywhere) },
          topProducts: topProducts(sales),
          recentActivities: recentActivities(sales, services),
        },
      };
    },
    OWN,
  ),
  route(
    'GET',
    '/api/tenants/:tenantId/users/:userId/sales',
    (call) => listEarnings(call.query, recordsOf(call).sales),
    OWN,
  ),
  route(
    'GET',
    '/api/tenants/:tenantId/users/:userId/services',
    (call) => listEarnings(call.query, recordsOf(call).services),
    OWN,
  ),
];

type UserCall = Call<'tenantId' | 'userId'>;

function listEarnings(query: URLSearchParams, records: (Sale | RenderedService)[]) {
  return listPage(records, {
    query,
    search: (record) => [record.description],
    sortBy: 'timeStamp',
    sortOrder: 'desc',
    show: (record) => record,
  });
}

/** A user's sales in the period: one's own, or for admins and managers anybody's. */
function recordsOf(call: UserCall) {
  const asked = found(call.world.users.get(call.params.userId), 'User');
  if (!maySeeUser(call.user, asked)) throw new Refusal(403, 'These are not your figures');
  const branch = call.query.get('subLocationId');
  const own = placesAsked(call)
    .filter((place) => !branch || place.tenant.subLocationId === branch)
    .flatMap((place) => earningRecords(place, call.query))
    .filter((record) => record.userId === asked.id);
  return {
    sales: own.filter((record) => 'salesList' in record),
    services: own.filter((record) => 'servicesList' in record),
  };
}

const placesAsked = ({ world, user }: UserCall) =>
  placesOf(found(world.businesses.get(user.tenantId), 'Tenant'));

function topProducts(sales: Sale[]) {
  const products = new Map<string, { name: string; quantity: number; revenue: number }>();
  for (const { product } of sales.flatMap((sale) => sale.salesList)) {
    const row = products.get(product.id) ?? { name: product.name, quantity: 0, revenue: 0 };
    products.set(product.id, {
      ...row,
      quantity: sum([row.quantity, product.quantity], Number),
      revenue: sum([row.revenue, product.amountSP], Number),
    });
  }
  return [...products.values()].sort((a, b) => b.revenue - a.revenue).slice(0, 5);
}

function recentActivities(sales: Sale[], services: RenderedService[]) {
  return [...sales, ...services]
    .sort((a, b) => b.timeStamp.localeCompare(a.timeStamp))
    .map((record) => ({
      type: 'salesList' in record ? 'sale' : 'service',
      description: titleOf(record),
      rawTimestamp: record.timeStamp,
      amount: record.totalAmount,
      status: record.status,
    }));
}
