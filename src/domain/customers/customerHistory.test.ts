import { cleanCreditorData, newestFirst } from '@/domain/creditors/creditRecord';
import { cleanManualAdjustmentData } from '@/domain/creditors/manualAdjustment';
import { readSale } from '@/domain/sales/sale';
import { amountOwed, creditPosition } from './creditFigures';
import { readCustomer } from './customer';
import {
  getCreditStats,
  getSalesStats,
  joinRecords,
  mapAdjustmentToHistoryRecord,
  mapSaleToHistoryRecord,
  wholeBalance,
} from './customerHistory';

const ann = readCustomer({
  id: 'c1',
  fName: 'Ann',
  lName: 'Lee',
  credit_limit: 1000,
  current_credit: '1200',
});

test.each([
  [undefined, [50, 50, 50]],
  [0, [0, 50, 50]],
  [30, [30, 30, 50]],
])(
  'with an effective credit of %s beside a current one of 50, the three readings are %j',
  (effective_credit, owed) => {
    const customer = readCustomer({ current_credit: 50, effective_credit });
    const readings = ['effectiveIfGiven', 'effectiveUnlessZero', 'currentOnly'] as const;
    expect(readings.map((reading) => amountOwed(customer, reading))).toEqual(owed);
  },
);

test('beyond the limit the details show less than nothing available, the documents nothing', () => {
  expect(creditPosition(ann, 'effectiveIfGiven')).toMatchObject({ available: -200, percent: 120 });
  expect(getCreditStats(ann, []).availableCredit).toBe(0);
  expect(creditPosition({ ...ann, credit_limit: 0 }, 'currentOnly').percent).toBe(0);
});

test.each([
  [{ status: 'partial', paidAmount: 40 }, [60, 40, 'partial']],
  [{ status: 'paid' }, [0, 100, 'paid']],
  [{ status: 'paid', outstandingAmount: '15' }, [15, 85, 'paid']],
  [{}, [0, 100, 'credit']],
])('a sale of 100 with %j has outstanding, paid and status %j', (fields, expected) => {
  const record = mapSaleToHistoryRecord(readSale({ totalAmount: 100, ...fields }));
  expect([record.outstandingAmount, record.paidAmount, record.status]).toEqual(expected);
});

test.each([
  [{ amountPaid: 100 }, [300, 200, 'partial']],
  [{ isReconciled: true }, [300, 0, 'paid']],
  [{ previousBalance: 100.1, newBalance: 150.4, paidAmount: 50.3 }, [50.3, 0, 'paid']],
  [{ adjustmentType: 'subtract' }, [0, 0, 'paid']],
  [{ previousBalance: 0.1, newBalance: 0.4, outstandingAmount: 0.3 }, [0.3, 0.3, 'credit']],
])('an adjustment from 200 to 500 with %j has total, outstanding and status %j', (fields, expected) => {
  const adjustment = cleanManualAdjustmentData({ previousBalance: 200, newBalance: 500, ...fields });
  const record = mapAdjustmentToHistoryRecord(adjustment, ann);
  expect([record.totalAmount, record.outstandingAmount, record.status]).toEqual(expected);
});

const sales = [
  { id: 'a', status: 'paid', totalAmount: 100, timeStamp: '2026-03-02T10:00:00Z' },
  { id: 'b', status: 'partial', totalAmount: 50, paidAmount: 20, createdAt: '2026-03-02T10:00:00Z' },
  { id: 'c', status: 'pending payment', totalAmount: 7, outstandingAmount: 7 },
  { id: 'd', status: 'cancelled', totalAmount: 9, outstandingAmount: 9, timeStamp: '2026-03-01T10:00:00Z' },
].map(readSale);
const credit = cleanManualAdjustmentData({ id: 'm', newBalance: 12, createdAt: '2026-03-03T10:00:00Z' });
const records = joinRecords(sales, [credit], ann);

test('records stand newest first, then by id; one without a time comes last', () => {
  expect(newestFirst(records).map(({ id }) => id)).toEqual(['m', 'b', 'a', 'd', 'c']);
});

test('a partly paid sale is a credit sale in the details alone, and manual credit never', () => {
  expect(getCreditStats(ann, records)).toMatchObject({
    totalCreditSales: 50,
    totalPaidSales: 100,
    salesCount: 5,
  });
  expect(getSalesStats(ann, sales)).toMatchObject({ totalCreditSales: 0, totalSalesAmount: 157 });
});

test('the whole balance leaves out what never entered the debt account, and counts what is settled', () => {
  expect(wholeBalance(records, ann)).toMatchObject({
    ...{ totalOutstanding: 42, totalOriginalAmount: 162, totalPaidAmount: 120 },
    recordCount: 2,
    records: [
      { id: 'b', source: 'sales' },
      { id: 'm', source: 'manual_adjustment' },
    ],
  });
  const service = cleanCreditorData({ source: 'rendered_services', totalAmount: 30, outstandingAmount: 8 });
  expect(wholeBalance(records, ann, [service])).toMatchObject({ totalOutstanding: 50, recordCount: 3 });
  expect(wholeBalance(joinRecords(sales.slice(2), [], ann), ann)).toBeNull();
});
