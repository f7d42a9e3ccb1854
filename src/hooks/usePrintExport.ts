import { printAccountSummaryTable } from '@/documents/accountSummary';
import { exportCreditNoteTransactionsToCSV, printCreditNoteDetail } from '@/documents/creditNoteDetail';
import { exportCreditNotesToCSV, printCreditNotes } from '@/documents/creditNoteList';
import { printCustomerSalesHistory, printSaleReceipt } from '@/documents/customerSales';
import { printDataAsTable } from '@/documents/dataTable';
import { printExportService } from '@/documents/printExportService';
import { printProducts } from '@/documents/products';
import { exportRenderedServicesToCSV, printRenderedServicesTable } from '@/documents/renderedServices';
import { exportServicesToCSV, printServicesTable } from '@/documents/services';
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
  printCreditNotes,
  printCreditNoteDetail,
  exportCreditNotesToCSV,
  exportCreditNoteTransactionsToCSV,
  printServicesTable,
  printRenderedServicesTable,
  exportServicesToCSV,
  exportRenderedServicesToCSV,
};

/** What screens can print and export. Each operation answers whether the document went out. */
export function usePrintExport() {
  return operations;
}
