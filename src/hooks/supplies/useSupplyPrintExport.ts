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

/** The print and export operations for supplies and returns. Each returns whether it succeeded. */
export function useSupplyPrintExport() {
  return operations;
}
