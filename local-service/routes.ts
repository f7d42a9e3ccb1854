import { accountRoutes } from './features/accounts/routes';
import { adjustmentRoutes } from './features/adjustments/routes';
import { assetRoutes } from './features/assets/routes';
import { creditorRoutes } from './features/creditors/routes';
import { customerRoutes } from './features/customers/routes';
import { damageRoutes } from './features/damages/routes';
import { expenseRoutes } from './features/expenses/routes';
import { facilityRoutes } from './features/facilities/routes';
import { transferRoutes } from './features/facilities/transferRoutes';
import { financeRoutes } from './features/finance/routes';
import { dashboardRoutes } from './features/home/routes';
import { inventoryRoutes } from './features/inventory/routes';
import { liabilityRoutes } from './features/liabilities/routes';
import { notificationRoutes } from './features/notifications/routes';
import { pictureRoutes } from './features/products/pictures';
import { productRoutes } from './features/products/routes';
import { saleRoutes } from './features/sales/routes';
import { serviceRoutes } from './features/services/routes';
import { authRoutes } from './features/session/routes';
import { tenantRoutes } from './features/session/tenants';
import { creditNoteRoutes } from './features/suppliers/creditNoteRoutes';
import { supplierRoutes } from './features/suppliers/routes';
import { supplyReturnRoutes } from './features/supplies/returnRoutes';
import { supplyRoutes } from './features/supplies/routes';
import { activityRoutes } from './features/users/activityRoutes';
import { userRoutes } from './features/users/routes';
import { verificationRoutes } from './features/users/verification';
import { healthRoutes } from './http/health';
import { createRouter } from './http/router';
import { webPageRoutes } from './http/webPages';
import { testRoutes } from './testing/routes';

/** All routes of the service. */
export const findRoute = createRouter(
  [
    accountRoutes,
    activityRoutes,
    adjustmentRoutes,
    assetRoutes,
    authRoutes,
    creditNoteRoutes,
    creditorRoutes,
    customerRoutes,
    damageRoutes,
    dashboardRoutes,
    expenseRoutes,
    facilityRoutes,
    financeRoutes,
    healthRoutes,
    inventoryRoutes,
    liabilityRoutes,
    notificationRoutes,
    pictureRoutes,
    productRoutes,
    saleRoutes,
    serviceRoutes,
    supplierRoutes,
    supplyReturnRoutes,
    supplyRoutes,
    tenantRoutes,
    testRoutes,
    transferRoutes,
    userRoutes,
    verificationRoutes,
    webPageRoutes,
  ].flat(2),
);
