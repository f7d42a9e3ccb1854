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

/** What screens can print and export of debts. Each operation answers whether the document went out. */
export function useCreditorPrintExport() {
  return operations;
}
