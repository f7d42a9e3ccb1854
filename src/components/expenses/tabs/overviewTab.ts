import type { useExpenseOverview } from '@/hooks/expenses/useExpenses';
import type { DateRange } from '@/utils/values/periods';
import type { OpenSheet } from '../ExpenseSheets';

/** The props of both tabs with the types' figures. */
export interface OverviewTabProps {
  overview: ReturnType<typeof useExpenseOverview>;
  period: DateRange;
  open: (sheet: OpenSheet) => void;
}
