import type { RowAction } from '@/components/ui/list/RowActions';
import type { Action } from '@/components/ui/sheets/ActionBar';
import {
  recordRows,
  recordsReportRows,
  saleRows,
  salesReportRows,
} from '@/documents/customers/customerFiles';
import { fullReceiptPage, plainReceiptPage } from '@/documents/customers/customerReceipts';
import type { CustomerSalesSummary } from '@/documents/customers/customerSales';
import type { Customer } from '@/domain/customers/customer';
import {
  type CustomerHistoryRecord,
  formatRecordDate,
  getCreditStats,
  getSalesStats,
} from '@/domain/customers/customerHistory';
import type { Sale } from '@/domain/sales/sale';
import type { CustomerHistory } from '@/hooks/customers/useCustomerHistory';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { alert } from '@/stores/ui/overlays';
import type { CsvRow } from '@/utils/documents/csv';
import { withToday } from '@/utils/documents/printExport';
import type { Money } from '@/utils/values/money';
import type { DateRange } from '@/utils/values/periods';

/** The documents for a customer's history: for one record, and for a whole period. */
interface HistoryDocuments<Item> {
  receiptPage: (record: Item, customer: Customer, business: ReturnType<typeof useLetterhead>) => string;
  hasReceipt: (record: Item) => boolean;
  recordRows: (record: Item, customer: Customer, money: Money) => CsvRow[];
  recordFile: (record: Item) => string;
  statsOf: (customer: Customer, records: Item[]) => CustomerSalesSummary;
  reportRows: (customer: Customer, records: Item[], period: DateRange, money: Money) => CsvRow[];
  /** The last word of the report's file name. */
  reportFile: string;
  texts: Record<'nothingToPrint' | 'nothingToExport' | 'recordExported' | 'reportExported', string>;
}

export const RECORD_DOCUMENTS: HistoryDocuments<CustomerHistoryRecord> = {
  receiptPage: fullReceiptPage,
  hasReceipt: ({ sourceType }) => sourceType === 'sale',
  recordRows: (record, _customer, money) => recordRows(record, money),
  recordFile: ({ id }) => `record_${id}`,
  statsOf: getCreditStats,
  reportRows: recordsReportRows,
  reportFile: 'records',
  texts: {
    nothingToPrint: 'No records to print for the selected period',
    nothingToExport: 'No records to export',
    recordExported: 'Record exported successfully',
    reportExported: 'Records exported successfully',
  },
};

export const SALE_DOCUMENTS: HistoryDocuments<Sale> = {
  receiptPage: plainReceiptPage,
  hasReceipt: () => true,
  recordRows: saleRows,
  recordFile: ({ id }) => `sale_${id.slice(-8) || `sale-${Date.now()}`}`,
  statsOf: getSalesStats,
  reportRows: salesReportRows,
  reportFile: 'sales',
  texts: {
    nothingToPrint: 'No sales records to print for the selected period',
    nothingToExport: 'No sales records to export for the selected period',
    recordExported: 'Sale exported successfully',
    reportExported: 'Sales data exported successfully',
  },
};

const PRINT = { icon: 'print-outline', label: 'Print' } as const;
const EXPORT = { icon: 'download-outline', label: 'Export' } as const;

/** The print and export buttons of a customer's history. */
export function useHistoryDocuments<Item extends Sale>(
  documents: HistoryDocuments<Item>,
  customer: Customer,
  { period, list }: CustomerHistory<Item>,
) {
  const { texts } = documents;
  const letterhead = useLetterhead();
  const { businessName, businessImage, formatCurrency } = letterhead;
  const { printCustomerSalesHistory, printSaleReceipt, exportToCSV } = usePrintExport();

  const handlePrintHistory = () =>
    sendList(list, { form: 'paper' }, (rows, options) => {
      if (rows.length === 0) return alert('No Data', texts.nothingToPrint);
      const records = rows.map(({ record }) => record);
      const stats = documents.statsOf(customer, records);
      return printCustomerSalesHistory(customer, records, stats, period, formatCurrency, formatRecordDate, {
        ...options,
        businessName,
        businessImage,
      });
    });

  const handleExportRecords = () =>
    sendList(list, { form: 'file', success: texts.reportExported }, (rows, options) => {
      if (rows.length === 0) return alert('No Data', texts.nothingToExport);
      const records = rows.map(({ record }) => record);
      const report = documents.reportRows(customer, records, period, formatCurrency);
      const name = `customer_${customer.fName}_${customer.lName}_${documents.reportFile}`;
      return exportToCSV(report, { ...options, filename: withToday(name) });
    });

  function handlePrintReceipt(record: Item) {
    const page = documents.receiptPage(record, customer, letterhead);
    return sendDocument((options) => printSaleReceipt(page, undefined, options));
  }

  function handleExportRecord(record: Item) {
    const rows = documents.recordRows(record, customer, formatCurrency);
    const filename = withToday(documents.recordFile(record));
    return sendDocument((options) => exportToCSV(rows, { ...options, filename }), {
      success: texts.recordExported,
    });
  }

  // Until a new period is loaded, the rows belong to the old one.
  const disabled = !list.isCurrent;
  return {
    ofPeriod: [
      { ...PRINT, onPress: handlePrintHistory, disabled },
      { ...EXPORT, onPress: handleExportRecords, disabled },
    ] satisfies Action[],
    ofRecord: (record: Item): RowAction[] => [
      ...(documents.hasReceipt(record) ? [{ ...PRINT, onPress: () => handlePrintReceipt(record) }] : []),
      { ...EXPORT, onPress: () => handleExportRecord(record) },
    ],
  };
}
