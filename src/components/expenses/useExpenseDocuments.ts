import type { ExpenseEntry } from '@/domain/expenses/expense';
import { withFigures } from '@/domain/expenses/expenseFigures';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useExpensePrintExport } from '@/hooks/expenses/useExpensePrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { ExpenseOverview } from '@/stores/expenses/useExpensesStore';
import { showToast } from '@/stores/ui/overlays';
import type { DateRange } from '@/utils/values/periods';

/** Prints and exports a period's expenses. Both resolve when the dialog is closed. */
export function useExpenseDocuments(period: DateRange) {
  const { isBranch } = useSignedIn();
  const { currency } = useCurrency();
  const documents = useExpensePrintExport();
  const page = { ...useLetterhead(), ...period };
  const file = (stem: string) => ({
    filename: `${stem}_${period.startDate || 'all'}_${period.endDate || 'all'}`,
    currency,
  });

  return {
    /** The period's entries, of all types or of one. */
    ofEntries: (list: PagedListState<ExpenseEntry>, typeName?: string) => ({
      print: () =>
        sendList(list, { form: 'paper' }, (entries, options) => {
          if (entries.length === 0) return showToast('No expenses to print', 'error');
          const title = typeName ? `${typeName} History Report` : 'All Expenses Report';
          return documents.printExpensesTable(entries, title, {
            ...page,
            ...options,
            expenseTypeFilter: typeName,
          });
        }),
      save: () =>
        sendList(list, { form: 'file' }, (entries, options) => {
          if (entries.length === 0) return showToast('No expenses to export', 'error');
          const name = typeName ? `${typeName}_history` : 'expenses';
          return documents.exportExpensesToCSV(entries, { ...options, ...file(name) });
        }),
    }),
    ofTypes: ({ types, summary }: ExpenseOverview) => ({
      print: () =>
        sendDocument((options) =>
          documents.printExpenseSummary(types, summary, 'Expense Summary Report', {
            ...page,
            ...options,
            isSubLocation: isBranch,
          }),
        ),
      save: () =>
        sendDocument((options) =>
          documents.exportExpenseTypesToCSV(
            types.map((type) => withFigures(type, summary)),
            { ...options, ...file('expense_types') },
          ),
        ),
    }),
  };
}
