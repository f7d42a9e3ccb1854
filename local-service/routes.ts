import { authRoutes } from './features/auth';
import { testRoutes } from './features/forTests';
import { healthRoutes } from './features/health';
import { tenantRoutes } from './features/tenants';
import { createRouter } from './router';

/** Every request that the service answers. */
export const findRoute = createRouter([authRoutes, healthRoutes, tenantRoutes, testRoutes].flat(2));
