import { exportInventoryHistoryToCSV, printInventoryHistory } from '@/documents/inventory/history';
import { exportInventoryToCSV, printInventoryTable } from '@/documents/inventory/report';

const operations = {
  printInventoryTable,
  printInventoryHistory,
  exportInventoryToCSV,
  exportInventoryHistoryToCSV,
};

/** The print and export operations for the stock. Each returns whether it succeeded. */
export function useInventoryPrintExport() {
  return operations;
}
