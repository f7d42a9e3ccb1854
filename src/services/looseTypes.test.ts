/*
 * Runs a table of service reads twice against a local test service, first with its usual answers
 * and then while it sends loosely typed values, and expects equal results. One business and one
 * logged-in user are made before the first row and shared by all rows, so a row may only read. The
 * adjustments and customers rows also pass their data through the domain's calculations, where a
 * number left as text would show up as a wrong figure: '1' + '2' gives '12', not 3.
 */
import { adjustmentFigures } from '@/domain/adjustments/adjustment';
import { creditFigures } from '@/domain/customers/creditFigures';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { type TestUser, testing, userOf } from '../../local-service/testing/testing';
import { AccountService } from './accounts/account.service';
import { AdjustmentService } from './adjustments/adjustment.service';
import { assetService } from './assets/asset.service';
import { CreditorService } from './creditors/creditor.service';
import { CustomerService } from './customers/customer.service';
import { DamagePromoService } from './damages/damagePromo.service';
import { ExpensesService } from './expenses/expenses.service';
import { FacilityService } from './facilities/facility.service';
import { StockTransferService } from './facilities/stockTransfer.service';
import { InventoryService } from './inventory/inventory.service';
import { liabilityService } from './liabilities/liability.service';
import { NotificationService } from './notifications/notification.service';
import { ProductService } from './products/product.service';
import { SalesService } from './sales/sales.service';
import { ServiceService } from './services/service.service';
import { CreditNoteService } from './suppliers/creditNote.service';
import { supplierService } from './suppliers/supplier.service';
import { PurchaseOrderService } from './supplies/purchaseOrder.service';

const service = testing(API_CONFIG.BASE_URL);
let user: TestUser;

beforeAll(async () => {
  // The table below is built while the file loads, before this hook has set the user. That is why
  // its rows are functions that get the tenant id later, when their test runs.
  user = userOf(await service.createBusiness({ daysOfTrade: 20 }), 'admin');
  await useAuthStore.getState().login(user.email, user.password);
});

/** The result must not depend on how the service formats its values. */
test.each<[string, (tenantId: TestUser['tenantId']) => Promise<unknown>]>([
  ['accounts', (id) => AccountService.getAccountSummary(id)],
  ['adjustments', async (id) => adjustmentFigures(...(await AdjustmentService.getAdjustments(id)).data)],
  ['assets', (id) => assetService.getMainAssets(id)],
  ['creditors', (id) => CreditorService.getCreditors(id)],
  ['customers', async (id) => (await CustomerService.getCustomers(id)).data.map(creditFigures)],
  ['damages', (id) => DamagePromoService.getDamages(id)],
  ['promotions', (id) => DamagePromoService.getPromos(id)],
  ['expenses', async (id) => (await ExpensesService.getAllExpenses(id)).data],
  ['facilities', (id) => FacilityService.getMainFacilities(id)],
  ['transfers', (id) => StockTransferService.getMainTransfers(id)],
  ['stock', (id) => InventoryService.getInventory(id)],
  ['liabilities', (id) => liabilityService.getMainLiabilities(id)],
  ['notifications', (id) => NotificationService.getNotificationsPaginated(id)],
  ['products', (id) => ProductService.getProducts(id)],
  ['sales', (id) => SalesService.getSales(id)],
  ['sales returns', (id) => SalesService.getSalesReturns(id)],
  ['services', (id) => ServiceService.getServices(id)],
  ['rendered services', (id) => ServiceService.getRenderedServices(id)],
  ['credit notes', (id) => CreditNoteService.getAllCreditNotes(id)],
  ['suppliers', (id) => supplierService.getMainSuppliers(id)],
  ['supplies', (id) => PurchaseOrderService.getSupplies(id)],
  ['supply returns', (id) => PurchaseOrderService.getReturns(id)],
])('%s read the same when flags come as 1 and 0, and numbers as text', async (_, ask) => {
  // The round trip through JSON leaves plain data: keys whose value is undefined disappear and
  // dates become text. Both readings go through it, so toEqual compares only what JSON can
  // express.
  const read = async () => JSON.parse(JSON.stringify(await ask(user.tenantId)));
  const plain = await read();
  // The fault is tied to this user's email and starts only after the plain reading, which serves
  // as the reference.
  const stopFault = await service.addFault({ email: user.email, kind: 'loose types', share: 1 });
  const loose = await read();
  // The fault ends before the comparison, so that a row with differing results doesn't leave it on
  // for the next row's plain reading.
  await stopFault();
  expect(loose).toEqual(plain);
});
