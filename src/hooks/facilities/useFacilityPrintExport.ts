import {
  exportSingleTransferToCSV,
  exportSingleTransferToPDF,
  printSingleTransfer,
} from '@/documents/facilities/transfer';
import { exportTransfersToCSV, printTransfersTable } from '@/documents/facilities/transfers';

const operations = {
  printSingleTransfer,
  exportSingleTransferToPDF,
  exportSingleTransferToCSV,
  printTransfersTable,
  exportTransfersToCSV,
};

/** The print and export operations for stock transfers. Each returns whether it succeeded. */
export function useFacilityPrintExport() {
  return operations;
}
