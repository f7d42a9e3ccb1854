import type { ExpenseEntry } from '@/domain/expenses/expense';
import { withFigures } from '@/domain/expenses/expenseFigures';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { alreadyReported, toastOutcome } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useExpensePrintExport } from '@/hooks/expenses/useExpensePrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/core/overlays';
import type { ExpenseOverview } from '@/stores/expenses/useExpensesStore';
import type { DateRange } from '@/utils/values/periods';

/** Sends what a period holds out of the app. Each action settles when its dialog has closed. */
export function useExpenseDocuments(period: DateRange) {
  const { isBranch } = useSignedIn();
  const { currency } = useCurrency();
  const documents = useExpensePrintExport();
  const page = { ...useLetterhead(), ...period, showToast: toastOutcome };
  const file = (stem: string) => ({
    filename: `${stem}_${period.startDate || 'all'}_${period.endDate || 'all'}`,
    currency,
    showToast: toastOutcome,
  });

  return {
    /** The period's entries: of all types, or of the one that is named. */
    ofEntries: (list: PagedListState<ExpenseEntry>, typeName?: string) => ({
      print: () =>
        sendList(list, 'paper', (entries, coverage) => {
          if (entries.length === 0) return showToast('No expenses to print', 'error');
          const title = typeName ? `${typeName} History Report` : 'All Expenses Report';
          const options = { ...page, ...coverage, expenseTypeFilter: typeName };
          return documents.printExpensesTable(entries, title, options).catch(alreadyReported);
        }),
      save: () =>
        sendList(list, 'file', (entries, coverage) => {
          if (entries.length === 0) return showToast('No expenses to export', 'error');
          const options = { ...file(typeName ? `${typeName}_history` : 'expenses'), ...coverage };
          return documents.exportExpensesToCSV(entries, options).catch(alreadyReported);
        }),
    }),
    ofTypes: ({ types, summary }: ExpenseOverview) => ({
      print: () =>
        documents
          .printExpenseSummary(types, summary, 'Expense Summary Report', { ...page, isSubLocation: isBranch })
          .catch(alreadyReported),
      save: () =>
        documents
          .exportExpenseTypesToCSV(
            types.map((type) => withFigures(type, summary)),
            file('expense_types'),
          )
          .catch(alreadyReported),
    }),
  };
}
