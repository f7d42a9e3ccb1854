import { printAccountSummaryTable } from '@/documents/accounts/accountSummary';
import {
  exportTransactionsToCSV,
  exportTransactionToCSV,
  printTransactionDetails,
  printTransactionsTable,
} from '@/documents/accounts/transactions';
import { printCustomerSalesHistory, printSaleReceipt } from '@/documents/customers/customerSales';
import { printDataAsTable } from '@/documents/dataTable';
import { printExportService } from '@/documents/printExportService';
import { printProducts } from '@/documents/products/products';
import {
  exportRenderedServicesToCSV,
  printRenderedServicesTable,
} from '@/documents/services/renderedServices';
import { exportServicesToCSV, printServicesTable } from '@/documents/services/services';
import {
  exportCreditNoteTransactionsToCSV,
  printCreditNoteDetail,
} from '@/documents/suppliers/creditNoteDetail';
import { exportCreditNotesToCSV, printCreditNotes } from '@/documents/suppliers/creditNoteList';
import { printSuppliers } from '@/documents/suppliers/suppliers';
import type { CsvRow } from '@/utils/documents/csv';
import type { CsvOptions, ToastOptions } from '@/utils/documents/printExport';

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

/** The print and export operations. Each returns whether it succeeded. */
export function usePrintExport() {
  return operations;
}
