import { printAccountSummaryTable } from '@/documents/accountSummary';
import { printCustomerSalesHistory, printSaleReceipt } from '@/documents/customerSales';
import { printDataAsTable } from '@/documents/dataTable';
import { printExportService } from '@/documents/printExportService';
import { printProducts } from '@/documents/products';
import { printSuppliers } from '@/documents/suppliers';
import {
  exportTransactionsToCSV,
  exportTransactionToCSV,
  printTransactionDetails,
  printTransactionsTable,
} from '@/documents/transactions';
import type { CsvRow } from '@/utils/csv';
import type { CsvOptions, ToastOptions } from '@/utils/printExport';

const operations = {
  printHTML: (page: string, options: ToastOptions = {}) =>
    printExportService.printHTML(page, options.showToast),
  exportToCSV: (rows: readonly CsvRow[], options?: CsvOptions) =>
    printExportService.exportToCSV(rows, options),
  printData: printDataAsTable,
  printProducts,
  printSuppliers,
  printAccountSummaryTable,
  printTransactionsTable,
  printTransactionDetails,
  exportTransactionToCSV,
  exportTransactionsToCSV,
  printCustomerSalesHistory,
  printSaleReceipt,
};

/** What screens can print and export. Each operation answers whether the document went out. */
export function usePrintExport() {
  return operations;
}
