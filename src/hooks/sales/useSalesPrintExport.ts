import { printReturnDetails, printSaleDetails } from '@/documents/sales/receipts';
import {
  exportReturnsToCSV,
  exportSalesToCSV,
  exportSingleReturnToCSV,
  exportSingleSaleToCSV,
} from '@/documents/sales/salesFiles';
import { printReturnsTable, printSalesTable } from '@/documents/sales/salesReports';

const operations = {
  printSaleDetails,
  printReturnDetails,
  printSalesTable,
  printReturnsTable,
  exportSalesToCSV,
  exportReturnsToCSV,
  exportSingleSaleToCSV,
  exportSingleReturnToCSV,
};

/** The print and export operations for sales and returns. Each returns whether it succeeded. */
export function useSalesPrintExport() {
  return operations;
}
