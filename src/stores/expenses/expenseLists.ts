import type { ExpenseEntry, ExpenseFilters } from '@/domain/expenses/expense';
import type { Place } from '@/services/core/place';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { createPaging, type List } from '@/stores/core/paging';

/** The type and the period are part of the source, so that rows never appear under another name. */
interface EntrySource extends Place {
  filters: ExpenseFilters;
  /** Undefined for all types. */
  typeName?: string;
}

export type EntryList = List<ExpenseEntry, object, EntrySource>;

export const PAGE_SIZE = 20;

/** The keys are always in the same order, since sources are compared as JSON. */
export function entrySource(
  { tenantId, subLocationId }: Place,
  filters: ExpenseFilters,
  typeName?: string,
): EntrySource {
  return { tenantId, subLocationId, filters, typeName };
}

export function createEntryList() {
  return createPaging<ExpenseEntry, object, EntrySource>({
    load({ source: { tenantId, subLocationId, filters, typeName }, page, limit }) {
      const options = { page, limit, sortBy: 'date', sortOrder: 'desc' } as const;
      return typeName === undefined
        ? ExpensesService.getAllExpenses(tenantId, subLocationId, options, filters)
        : ExpensesService.getExpensesByType(tenantId, typeName, subLocationId, options, filters);
    },
    filters: {},
    pageSize: PAGE_SIZE,
  });
}
