import {
  cleanCreditorData,
  ensureValidJsonString,
  readAggregatedCreditor,
} from '@/domain/creditors/creditRecord';
import { cleanManualAdjustmentData, openManualCredit } from '@/domain/creditors/manualAdjustment';
import type { Identifier } from '@/domain/identifier';
import { getAuthHeaders } from '@/services/core/authHeaders';
import { change, read } from '@/services/core/client';
import { readPage } from '@/services/core/listPage';
import { atPlace, path } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { MAYBE_DONE_TEXT, ServiceError } from '@/utils/failures/failures';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';
import { withMore } from '@/utils/values/texts';
import { CREDITOR_API_CONFIG, creditPrefix } from './creditor.endpoints';
import type {
  AggregatedCreditorPage,
  BulkPaymentRequest,
  BulkPaymentResult,
  CreditListFilters,
  CreditListPage,
  CustomerOutstandingBreakdown,
  CustomerOutstandingTotal,
  ManualAdjustmentRequest,
  PaymentUpdateRequest,
} from './creditor.requests';

const { CREDITORS } = CREDITOR_API_CONFIG.ENDPOINTS;

/** One customer at a place, and optionally a period. */
type OfCustomer = [
  tenantId: Identifier,
  customerId: string,
  subLocationId?: Branch,
  startDate?: string,
  endDate?: string,
];

const customerPath = (...[tenantId, customerId, subLocationId]: OfCustomer) =>
  creditPrefix(tenantId, subLocationId) + path`/customers/${customerId}`;

const inCreditList = (filters: CreditListFilters) => ({
  query: { ...filters, page: filters.page || undefined, limit: filters.limit || undefined },
  as: 'records',
  subject: 'debts',
});

interface Confirmed {
  body?: unknown;
  fallback: string;
  /** The error if the response lacks `success` and gives no reason, and the field with the reason. */
  refusal: string;
  reasonIn?: 'error' | 'message';
}

/**
 * A change that fails unless the response confirms its `success` or can't be parsed. If it says neither yes
 * nor no, the change may have gone through.
 */
async function changeConfirmed(method: 'POST' | 'PUT' | 'DELETE', address: string, options: Confirmed) {
  const { body, fallback, refusal, reasonIn = 'error' } = options;
  const answer = await change(method, address, { body, fallback }).catch((failure: unknown) => {
    throw failure instanceof ServiceError && failure.message === fallback
      ? new ServiceError(refusal, 'http_error', undefined, 'refused')
      : failure;
  });
  const fields = readRecord(answer);
  if (answer === undefined || fields.success === true) return fields;
  const text = withMore(readText(fields[reasonIn]) || refusal, MAYBE_DONE_TEXT);
  throw new ServiceError(text, 'http_error', undefined, 'unknown');
}

/** One part of a summary, which is shown even if the part can't be loaded. */
async function readPart(address: string, fallback: string) {
  try {
    return readRecord(await read(address, { fallback }));
  } catch (failure) {
    console.warn(`⚠️ [creditors] ${fallback}`, failure);
    return {};
  }
}

async function getCustomerManualAdjustments(...question: OfCustomer) {
  const [tenantId, customerId, subLocationId, startDate, endDate] = question;
  const address = `${creditPrefix(tenantId, subLocationId)}/credits/adjustments`;
  const query = { customerId, startDate, endDate };
  const asked = { query, needs: 'success', fallback: 'Failed to fetch manual adjustments' } as const;
  return (await readPage(address, asked, cleanManualAdjustmentData)).data;
}

/** Never throws: 0 if it can't be loaded. */
async function getCustomerCurrentCredit(...question: OfCustomer): Promise<number> {
  const answer = await readPart(customerPath(...question), 'Failed to fetch customer details');
  return safeNumber(answer.current_credit ?? readRecord(answer.customer).current_credit);
}

async function creditBesidesSales(...question: OfCustomer) {
  const [records, currentCredit] = await Promise.all([
    getCustomerManualAdjustments(...question),
    getCustomerCurrentCredit(...question),
  ]);
  return { manual: { amount: openManualCredit(records), records }, currentCredit };
}

/** Customers' debts. Reporting a payment moves no money: the caller has already done that. */
export const CreditorService = {
  async getCreditors(
    tenantId: Identifier,
    subLocationId?: Branch,
    filters: CreditListFilters = {},
  ): Promise<CreditListPage> {
    const address = atPlace<[]>(CREDITORS.GET_MAIN_CREDITORS, CREDITORS.GET_SUB_CREDITORS)(
      tenantId,
      subLocationId,
    );
    const question = { ...inCreditList(filters), fallback: 'Failed to fetch creditors' };
    const { data: records, ...figures } = await readPage(address, question, cleanCreditorData);
    return { success: true, records, ...figures };
  },

  async getAggregatedCreditors(
    tenantId: Identifier,
    subLocationId?: Branch,
    filters: CreditListFilters = {},
    timeoutMs?: number,
  ): Promise<AggregatedCreditorPage> {
    const address = `${creditPrefix(tenantId, subLocationId)}/reports/aggregated-creditors`;
    const fallback = 'Failed to fetch aggregated creditors';
    const question = { ...inCreditList(filters), fallback, timeoutMs };
    const page = await readPage(address, question, readAggregatedCreditor);
    const { data: records, totalPages: pages, ...position } = page;
    return { success: true, records, pagination: { ...position, pages } };
  },

  async updatePayment({ tenantId, subLocationId, ...body }: PaymentUpdateRequest): Promise<void> {
    const address = atPlace<[]>(CREDITORS.UPDATE_MAIN_PAYMENT, CREDITORS.UPDATE_SUB_PAYMENT)(
      tenantId,
      subLocationId,
    );
    await changeConfirmed('PUT', address, {
      body,
      fallback: 'Failed to update payment',
      refusal: 'Payment update failed',
    });
  },

  async processBulkPayment({
    tenantId,
    subLocationId,
    ...body
  }: BulkPaymentRequest): Promise<BulkPaymentResult> {
    const answer = await changeConfirmed(
      'POST',
      `${creditPrefix(tenantId, subLocationId)}/reports/bulk-payment`,
      {
        body,
        fallback: 'Failed to process payment',
        refusal: 'Payment failed',
        reasonIn: 'message',
      },
    );
    return {
      success: true,
      message: readText(answer.message),
      processedRecords: safeNumber(answer.processedRecords),
      remainingOutstanding: readOptionalNumber(answer.remainingOutstanding),
    };
  },

  createManualAdjustment: ({ tenantId, subLocationId, ...body }: ManualAdjustmentRequest) =>
    changeConfirmed('POST', `${creditPrefix(tenantId, subLocationId)}/credits/adjust`, {
      body,
      fallback: 'Failed to create manual adjustment',
      refusal: 'Manual adjustment failed',
    }),

  async deleteManualAdjustment(
    tenantId: Identifier,
    adjustmentId: string,
    subLocationId?: Branch,
  ): Promise<void> {
    const address = creditPrefix(tenantId, subLocationId) + path`/credits/adjustments/${adjustmentId}`;
    const fallback = 'Failed to delete manual adjustment';
    await changeConfirmed('DELETE', address, { fallback, refusal: fallback });
  },

  /** As sent by the service. */
  async getTotalOutstandingSummary(tenantId: Identifier, subLocationId?: Branch): Promise<unknown> {
    const fallback = 'Failed to fetch total outstanding';
    const address = `${creditPrefix(tenantId, subLocationId)}/credits/total-outstanding`;
    const { success, data, error } = readRecord(await read(address, { fallback }));
    if (success !== true) throw new ServiceError(readText(error) || fallback, 'http_error');
    return data;
  },

  async getCustomerTotalOutstanding(
    tenantId: Identifier,
    customerId: string,
    subLocationId?: Branch,
  ): Promise<CustomerOutstandingTotal> {
    const { manual, currentCredit } = await creditBesidesSales(tenantId, customerId, subLocationId);
    const address = `${customerPath(tenantId, customerId, subLocationId)}/outstanding`;
    const answer = await readPart(address, 'Failed to fetch outstanding');
    const salesOutstanding = safeNumber(answer.salesOutstanding);
    const servicesOutstanding = safeNumber(answer.servicesOutstanding);
    const totalOutstanding = Math.max(salesOutstanding + servicesOutstanding + manual.amount, currentCredit);
    return {
      salesOutstanding,
      servicesOutstanding,
      manualAdjustments: manual.amount,
      totalOutstanding,
      currentCredit,
    };
  },

  async getCustomerOutstandingBreakdown(...question: OfCustomer): Promise<CustomerOutstandingBreakdown> {
    const [, , , startDate = '', endDate = ''] = question;
    const { manual, currentCredit } = await creditBesidesSales(...question);
    // Both dates are sent, even if they are empty.
    const address = customerPath(...question) + path`/records?startDate=${startDate}&endDate=${endDate}`;
    const answer = await readPart(address, 'Failed to fetch records');
    const sales = { amount: safeNumber(answer.salesAmount), records: readList(answer.sales) };
    const services = { amount: safeNumber(answer.servicesAmount), records: readList(answer.services) };
    const total = Math.max(sales.amount + services.amount + manual.amount, currentCredit);
    return { sales, services, manualAdjustments: manual, total, currentCredit };
  },

  getCustomerManualAdjustments,
  getCustomerCurrentCredit,
  ensureValidJsonString,
  getHeaders: getAuthHeaders,
};
