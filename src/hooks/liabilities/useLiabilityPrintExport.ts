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

/** The print and export operations for liabilities. Each returns whether it succeeded. */
export function useLiabilityPrintExport() {
  return operations;
}
