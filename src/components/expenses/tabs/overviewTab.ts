import type { useExpenseOverview } from '@/hooks/expenses/useExpenses';
import type { DateRange } from '@/utils/values/periods';
import type { OpenSheet } from '../ExpenseSheets';

/** What both tabs take that draw the types with their figures. */
export interface OverviewTabProps {
  overview: ReturnType<typeof useExpenseOverview>;
  period: DateRange;
  open: (sheet: OpenSheet) => void;
}
