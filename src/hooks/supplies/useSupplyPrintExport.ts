import {
  exportSingleReturnToCSV,
  exportSingleSupplyToCSV,
  printReturnOrderDetails,
  printSupplyOrderDetails,
} from '@/documents/supplies/orderDetails';
import {
  exportReturnsToCSV,
  exportSuppliesToCSV,
  printReturnsTable,
  printSuppliesTable,
} from '@/documents/supplies/orderLists';

const operations = {
  printSupplyOrderDetails,
  printReturnOrderDetails,
  exportSingleSupplyToCSV,
  exportSingleReturnToCSV,
  printSuppliesTable,
  printReturnsTable,
  exportSuppliesToCSV,
  exportReturnsToCSV,
};

/** What screens can print and export of supplies and returns. Each operation answers whether the document went out. */
export function useSupplyPrintExport() {
  return operations;
}
