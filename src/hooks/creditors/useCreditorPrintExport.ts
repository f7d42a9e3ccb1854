import { printAggregatedCustomerDetails, printCreditorDetails } from '@/documents/creditors/creditorDetails';
import {
  exportAggregatedCreditorsToCSV,
  exportCreditorsToCSV,
  printAggregatedCreditorsList,
  printCreditorsList,
} from '@/documents/creditors/creditorLists';

const operations = {
  printCreditorsList,
  printAggregatedCreditorsList,
  printCreditorDetails,
  printAggregatedCustomerDetails,
  exportCreditorsToCSV,
  exportAggregatedCreditorsToCSV,
};

/** The print and export operations for debts. Each returns whether it succeeded. */
export function useCreditorPrintExport() {
  return operations;
}
