import { exportInventoryHistoryToCSV, printInventoryHistory } from '@/documents/inventory/history';
import { exportInventoryToCSV, printInventoryTable } from '@/documents/inventory/report';

const operations = {
  printInventoryTable,
  printInventoryHistory,
  exportInventoryToCSV,
  exportInventoryHistoryToCSV,
};

/** What screens can print and export of the stock. Each operation answers whether the document went out. */
export function useInventoryPrintExport() {
  return operations;
}
