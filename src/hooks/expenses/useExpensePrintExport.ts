import {
  exportExpensesToCSV,
  exportSingleExpenseToCSV,
  printExpenseEntryDetails,
  printExpensesTable,
} from '@/documents/expenses/expenseEntries';
import {
  exportExpenseTypesToCSV,
  printExpenseSummary,
  printExpenseTypes,
} from '@/documents/expenses/expenseTypes';

const operations = {
  printExpenseTypes,
  printExpenseEntryDetails,
  printExpensesTable,
  printExpenseSummary,
  exportExpensesToCSV,
  exportExpenseTypesToCSV,
  exportSingleExpenseToCSV,
};

/** What screens can print and export of expenses. Each operation answers whether the document went out. */
export function useExpensePrintExport() {
  return operations;
}
