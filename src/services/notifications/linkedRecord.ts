/*
 * Turns a notification's type and id into a request to the service that owns the record, and
 * labels the answer with a kind that tells callers which shape it has. Some types are ambiguous,
 * so a second source is asked when the first yields nothing. Failed requests reject, except where
 * a case catches them.
 */
import { AccountService } from '@/services/accounts/account.service';
import { AdjustmentService } from '@/services/adjustments/adjustment.service';
import { nullIfMissing } from '@/services/core/client';
import type { Place } from '@/services/core/place';
import { DamagePromoService } from '@/services/damages/damagePromo.service';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { SalesService } from '@/services/sales/sales.service';
import { ServiceService } from '@/services/services/service.service';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';

/**
 * Derived from the function's return value, so a new case with its own kind extends this union by
 * itself.
 */
export type LinkedRecord = NonNullable<Awaited<ReturnType<typeof readLinkedRecord>>>;

async function found<Kind extends string, Row>(kind: Kind, answer: Promise<Row | null>) {
  // An answer of null stays null and gets no label, which lets the cases below chain a second
  // source with ??.
  const record = await answer;
  return record && { kind, record };
}

/** Loads the record behind a notification. Null if it doesn't exist, or if the type has no records. */
export async function readLinkedRecord(type: string, id: string, { tenantId, subLocationId }: Place) {
  // The order is tenant, id, branch. The expense and transaction requests take the id first, so
  // they can't use this tuple.
  const which = [tenantId, id, subLocationId] as const;
  // These are functions so that a request starts only when a case calls it; "damaged" asks for the
  // damage only after the adjustment came back empty.
  const adjustment = () => found('adjustment', AdjustmentService.getAdjustmentById(...which));
  const damage = () => found('damage', DamagePromoService.getDamageById(...which));

  // The match is exact, including case and spaces: "Sales" would end in the default branch.
  switch (type) {
    case 'sales':
    case 'pos':
      return found('sales', SalesService.getSaleById(...which));
    case 'sales return':
      return found('saleReturn', SalesService.getSalesReturnById(...which));
    case 'stock adjustment':
    case 'product':
      return adjustment();
    case 'damaged':
      // The service uses this type for both.
      return (await adjustment().catch(nullIfMissing)) ?? damage();
    case 'damage':
      return damage();
    case 'promo':
      return found('promo', DamagePromoService.getPromoById(...which));
    case 'supply':
    case 'resupplied':
      return found('supply', PurchaseOrderService.getSupplyById(...which));
    case 'return':
      return found('orderReturn', PurchaseOrderService.getReturnById(...which));
    case 'service':
      // If the network has failed, the second request reports it.
      return (
        (await found('renderedService', ServiceService.getRenderedServiceById(...which)).catch(() => null)) ??
        found('service', ServiceService.getServiceById(...which))
      );
    case 'expense':
      return found('expense', ExpensesService.getExpenseById(id, tenantId, subLocationId));
    // A missing transaction gets a kind of its own, without a record, so callers can tell it from
    // a type that has no records.
    case 'cash':
    case 'bank':
    case 'debt':
      return (
        (await found('transaction', AccountService.getTransactionById(id, tenantId, subLocationId))) ??
        ({ kind: 'lostTransaction' } as const)
      );
    default:
      return null;
  }
}
