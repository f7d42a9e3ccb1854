import type { Identifier } from '@/domain/identifier';
import { asReceived } from '@/domain/received';
import type { ListOrder } from '@/domain/shared/recordFilters';
import type { DealingKind } from '@/domain/suppliers/dealings';
import { type NewSupplier, readSupplier, type Supplier } from '@/domain/suppliers/supplier';
import { type SupplierSummary, summarizeSupplier } from '@/domain/suppliers/supplierSummary';
import { readSupply, readSupplyReturn } from '@/domain/supplies/supply';
import { getAuthHeaders } from '@/services/core/authHeaders';
import { change } from '@/services/core/client';
import { type ReadOptions, readAllPages, readPage } from '@/services/core/listPage';
import { readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import { atMain, type Branch, failedTo, inBranch } from '@/services/core/place';
import type { DateRange } from '@/utils/values/periods';
import { readRecord } from '@/utils/values/records';
import { CreditNoteService } from './creditNote.service';
import { SUPPLIER_API_CONFIG } from './supplier.endpoints';

const { MAIN, SUB } = SUPPLIER_API_CONFIG;

export interface SupplierFilters extends ListOrder {
  searchTerm?: string;
}

async function getSuppliers(
  tenantId: Identifier,
  branch: Branch,
  page = 1,
  limit = 10,
  filters: SupplierFilters = {},
) {
  const { searchTerm, sortBy, sortOrder } = filters;
  const query = { page, limit, searchTerm, sortBy, sortOrder };
  const fallback = failedTo('fetch', branch, 'suppliers');
  const path = atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch);
  const { data, total } = await readPage(path, { query, fallback }, readSupplier);
  return { suppliers: data, total };
}

function getSupplier(tenantId: Identifier, branch: Branch, supplierId: Identifier) {
  const path = atPlace(MAIN.GET_ONE, SUB.GET_ONE)(tenantId, branch, supplierId);
  return readOne(path, {
    ...{ id: supplierId, as: ['supplier'], readRow: readSupplier },
    fallback: failedTo('fetch', branch, 'supplier'),
  });
}

/** Returns the new supplier; its id is empty if the response lacks the supplier. */
async function createSupplier(body: NewSupplier, branch: Branch = body.subLocationId || null) {
  const path = atPlace(MAIN.CREATE, SUB.CREATE)(body.tenantId, branch);
  const answer = await change('POST', path, { body, fallback: failedTo('create', branch, 'supplier') });
  return readSupplier({ ...body, ...readRecord(answer) });
}

async function updateSupplier(supplier: Supplier, branch: Branch = supplier.subLocationId || null) {
  const path = atPlace(MAIN.UPDATE, SUB.UPDATE)(supplier.tenantId, branch, supplier.id);
  const body = asReceived(supplier);
  const answer = await change('PUT', path, { body, fallback: failedTo('update', branch, 'supplier') });
  return readSupplier({ ...body, ...readRecord(answer) });
}

async function deleteSupplier(tenantId: Identifier, branch: Branch, supplierId: Identifier) {
  const path = atPlace(MAIN.DELETE, SUB.DELETE)(tenantId, branch, supplierId);
  await change('DELETE', path, { fallback: failedTo('delete', branch, 'supplier') });
}

type DealingQuestion = [
  tenantId: Identifier,
  branch: Branch,
  supplierId: Identifier,
  page?: number,
  limit?: number,
  filters?: Partial<DateRange>,
];

function readDealings<Row>(
  kind: DealingKind,
  readRow: (row: unknown) => Row,
  ...[tenantId, branch, supplierId, page = 1, limit = 10, filters = {}]: DealingQuestion
) {
  const key = kind === 'supplies' ? 'GET_SUPPLIER_SUPPLIES' : 'GET_SUPPLIER_RETURNS';
  const query = { page, limit, startDate: filters.startDate, endDate: filters.endDate };
  const fallback = failedTo('fetch', branch, `supplier ${kind}`);
  return readPage(atPlace(MAIN[key], SUB[key])(tenantId, branch, supplierId), { query, fallback }, readRow);
}

async function getSupplierSupplies(...question: DealingQuestion) {
  const { data, total } = await readDealings('supplies', readSupply, ...question);
  return { supplies: data, total };
}

async function getSupplierReturns(...question: DealingQuestion) {
  const { data, total } = await readDealings('returns', readSupplyReturn, ...question);
  return { returns: data, total };
}

/**
 * Calculated from all supplies and returns: throws if either fails. Without the credit notes, only their two
 * figures are missing.
 *
 * @param onCount called with the number of supplies or returns, long before their amounts are known
 */
async function getSupplierSummary(
  tenantId: Identifier,
  supplierId: Identifier,
  branch: Branch = null,
  {
    isWanted,
    onCount,
  }: Pick<ReadOptions, 'isWanted'> & { onCount?: (kind: DealingKind, count: number) => void } = {},
): Promise<SupplierSummary> {
  const readAll = <Row extends { id: string }>(kind: DealingKind, readRow: (row: unknown) => Row) =>
    readAllPages(
      ({ page, limit }) => readDealings(kind, readRow, tenantId, branch, supplierId, page, limit),
      { isWanted, onRows: (_, total) => onCount?.(kind, total) },
    );
  const [supplies, returns, notes] = await Promise.all([
    readAll('supplies', readSupply),
    readAll('returns', readSupplyReturn),
    CreditNoteService.getCreditNoteSummary(tenantId, branch, supplierId).catch(() => undefined),
  ]);
  return {
    ...summarizeSupplier(supplies, returns),
    openCreditNotes: notes?.activeNotes,
    availableCreditBalance: notes?.totalAvailable,
  };
}

export const supplierService = {
  getSuppliers,
  getMainSuppliers: atMain(getSuppliers),
  getSubSuppliers: getSuppliers,

  getSupplier,
  getMainSupplier: atMain(getSupplier),
  getSubSupplier: getSupplier,

  createSupplier,
  createMainSupplier: (supplier: NewSupplier) => createSupplier(supplier, null),
  createSubSupplier: inBranch(createSupplier, 'suppliers'),

  updateSupplier,
  updateMainSupplier: (supplier: Supplier) => updateSupplier(supplier, null),
  updateSubSupplier: inBranch(updateSupplier, 'suppliers'),

  deleteSupplier,
  deleteMainSupplier: atMain(deleteSupplier),
  deleteSubSupplier: deleteSupplier,

  getSupplierSupplies,
  getMainSupplierSupplies: atMain(getSupplierSupplies),
  getSubSupplierSupplies: getSupplierSupplies,

  getSupplierReturns,
  getMainSupplierReturns: atMain(getSupplierReturns),
  getSubSupplierReturns: getSupplierReturns,

  getSupplierSummary,
  getHeaders: getAuthHeaders,
};

export const SupplierService = { getInstance: () => supplierService };
