/*
 * Answers with the tenant record of the place asked for, business or branch.
 */
import { route } from '../../http/router';

export const tenantRoutes = [
  route(
    'GET',
    ['/api/tenants/:tenantId', '/api/tenants/:tenantId/sub-location/:subLocationId'],
    ({ place }) => place.tenant,
  ),
];
