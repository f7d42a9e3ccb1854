import type { SetupFindings } from '@/domain/home/onboarding';
import type { Identifier } from '@/domain/identifier';
import { AccountService } from '@/services/accounts/account.service';
import { CustomerService } from '@/services/customers/customer.service';
import { ProductService } from '@/services/products/product.service';
import { SalesService } from '@/services/sales/sales.service';
import { supplierService } from '@/services/suppliers/supplier.service';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';

/** Finds out what a business or branch has already set up, by requesting one record of each kind. */
export async function findSetUpRecords(
  tenantId: Identifier,
  subLocationId: Identifier | null,
): Promise<SetupFindings> {
  const one = { page: 1, limit: 1 };
  const [products, customers, suppliers, supplies, accounts, sales] = await Promise.all([
    hasAny(ProductService.getProducts(tenantId, subLocationId, one), (page) => page.data),
    hasAny(CustomerService.getCustomers(tenantId, subLocationId, one), (page) => page.data),
    hasAny(supplierService.getSuppliers(tenantId, subLocationId, 1, 1), (page) => page.suppliers),
    hasAny(PurchaseOrderService.getSupplies(tenantId, subLocationId, one), (page) => page.data),
    hasAny(AccountService.getAccountSummary(tenantId, subLocationId), ({ banks, posAccounts }) => [
      ...banks,
      ...posAccounts,
    ]),
    hasAny(SalesService.getSales(tenantId, subLocationId, one), (page) => page.data),
  ]);
  return { products, customers, suppliers, supplies, accounts, sales };
}

/** Null if the request failed, which says nothing about the records. */
async function hasAny<Answer>(
  question: Promise<Answer>,
  rowsOf: (answer: Answer) => unknown[],
): Promise<boolean | null> {
  try {
    return rowsOf(await question).length > 0;
  } catch {
    return null;
  }
}
