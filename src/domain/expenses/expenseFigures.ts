import { sumMoney } from '@/utils/values/money';
import { percentOf } from '@/utils/values/numbers';
import type { ExpenseChartData, ExpenseEntry, ExpenseSummary, ExpenseType } from './expense';

/** A type with what was spent on it in a summary's period. */
export interface TypeFigures extends Required<ExpenseType> {
  /** Of the period's total, in per cent. */
  share: number;
}

export const totalOf = (entries: readonly ExpenseEntry[]) => sumMoney(entries, ({ amount }) => amount);

/** Users name their types, and every object answers to "constructor". */
export function figureOf(figures: Record<string, number> | undefined, name: string): number | undefined {
  return figures && Object.hasOwn(figures, name) ? figures[name] : undefined;
}

/** The summary alone counts: a type that it doesn't name has no entries. */
export function withFigures(type: ExpenseType, summary: ExpenseSummary | null | undefined): TypeFigures {
  const balance = figureOf(summary?.totalByType, type.name) ?? 0;
  const entryCount = figureOf(summary?.entryCountByType, type.name) ?? 0;
  return { ...type, balance, entryCount, share: percentOf(balance, summary?.totalExpenses ?? 0) };
}

export function chartDataOf({ periodByType }: ExpenseSummary): ExpenseChartData {
  return { labels: Object.keys(periodByType), datasets: [{ data: Object.values(periodByType) }] };
}
