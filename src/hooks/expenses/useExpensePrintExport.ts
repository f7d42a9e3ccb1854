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

/** The print and export operations for expenses. Each returns whether it succeeded. */
export function useExpensePrintExport() {
  return operations;
}
