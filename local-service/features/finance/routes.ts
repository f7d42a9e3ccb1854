import { placeOfPath } from '../../http/access';
import { type Call, OFFICE, route } from '../../http/router';
import { cashFlowOf } from './cashFlow';
import { periodOf } from './periods';

const RULE = { ...OFFICE, branchUsersToo: true };

export const financeRoutes = [
  route('GET', '/api/finance/cash-flow/:tenantId', (call) => ({ success: true, data: cashFlow(call) }), RULE),
  route(
    'GET',
    '/api/finance/cash-flow/:tenantId/summary',
    (call) => ({ success: true, data: cashFlow(call).summary }),
    RULE,
  ),
];

/** The branch is in the query here, with the same permissions as in a path. */
function cashFlow({ world, user, place, query }: Call<'tenantId'>) {
  const subLocationId = query.get('subLocationId');
  return cashFlowOf(
    subLocationId ? placeOfPath(world, user, { subLocationId }, RULE) : place,
    periodOf(query),
  );
}
