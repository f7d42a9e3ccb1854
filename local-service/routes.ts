import { accountRoutes } from './features/accounts';
import { authRoutes } from './features/auth';
import { customerRoutes } from './features/customers';
import { dashboardRoutes } from './features/dashboard';
import { facilityRoutes } from './features/facilities';
import { testRoutes } from './features/forTests';
import { healthRoutes } from './features/health';
import { pictureRoutes } from './features/pictures';
import { productRoutes } from './features/products';
import { saleRoutes } from './features/sales';
import { supplierRoutes } from './features/suppliers';
import { supplyRoutes } from './features/supplies';
import { tenantRoutes } from './features/tenants';
import { webPageRoutes } from './features/webPages';
import { createRouter } from './router';

/** Every request that the service answers. */
export const findRoute = createRouter(
  [
    accountRoutes,
    authRoutes,
    customerRoutes,
    dashboardRoutes,
    facilityRoutes,
    healthRoutes,
    pictureRoutes,
    productRoutes,
    saleRoutes,
    supplierRoutes,
    supplyRoutes,
    tenantRoutes,
    testRoutes,
    webPageRoutes,
  ].flat(2),
);
