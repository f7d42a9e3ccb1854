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

/** What screens can print and export of stock transfers. Each operation answers whether the document went out. */
export function useFacilityPrintExport() {
  return operations;
}
