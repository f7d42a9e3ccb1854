import {
  exportLiabilitiesListToCSV,
  exportLiabilityToCSV,
  printLiabilityDetails,
} from '@/documents/liabilities/liabilityDetails';
import { exportLiabilityHistoryToCSV, printLiabilityHistory } from '@/documents/liabilities/liabilityHistory';

const operations = {
  printLiabilityDetails,
  printLiabilityHistory,
  exportLiabilityToCSV,
  exportLiabilitiesListToCSV,
  exportLiabilityHistoryToCSV,
};

/** What screens can print and export of liabilities. Each operation answers whether the document went out. */
export function useLiabilityPrintExport() {
  return operations;
}
