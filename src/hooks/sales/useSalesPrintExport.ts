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

/** What screens can print and export of sales and returns. Each operation answers whether the document went out. */
export function useSalesPrintExport() {
  return operations;
}
