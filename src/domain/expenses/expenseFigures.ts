import { sumMoney } from '@/utils/values/money';
import { percentOf } from '@/utils/values/numbers';
import type { ExpenseChartData, ExpenseEntry, ExpenseSummary, ExpenseType } from './expense';

/** A type with its expenses in a summary's period. */
export interface TypeFigures extends Required<ExpenseType> {
  /** In per cent of the period's total. */
  share: number;
}

export const totalOf = (entries: readonly ExpenseEntry[]) => sumMoney(entries, ({ amount }) => amount);

/** Safe for types that are named like an inherited property, such as "constructor". */
export function figureOf(figures: Record<string, number> | undefined, name: string): number | undefined {
  return figures && Object.hasOwn(figures, name) ? figures[name] : undefined;
}

/** Only the summary counts: a type that isn't in it has no entries. */
export function withFigures(type: ExpenseType, summary: ExpenseSummary | null | undefined): TypeFigures {
  const balance = figureOf(summary?.totalByType, type.name) ?? 0;
  const entryCount = figureOf(summary?.entryCountByType, type.name) ?? 0;
  return { ...type, balance, entryCount, share: percentOf(balance, summary?.totalExpenses ?? 0) };
}

/** Figures are stored by type name: until a reload, those of renamed types move to the new names. */
export function underPresentNames<Overview extends { types: ExpenseType[]; summary: ExpenseSummary }>(
  overview: Overview,
  present: readonly ExpenseType[],
): Overview {
  const presentOf = (type: ExpenseType) => present.find(({ id }) => id === type.id) ?? type;
  const names = new Map(overview.types.map((type) => [type.name, presentOf(type).name]));
  const moved = (figures: Record<string, number>) =>
    Object.fromEntries(Object.entries(figures).map(([name, figure]) => [names.get(name) ?? name, figure]));
  const { totalByType, entryCountByType, periodByType } = overview.summary;
  const summary = {
    ...overview.summary,
    totalByType: moved(totalByType),
    entryCountByType: moved(entryCountByType),
    periodByType: moved(periodByType),
  };
  return { ...overview, types: overview.types.map(presentOf), summary };
}

export function chartDataOf({ periodByType }: ExpenseSummary): ExpenseChartData {
  return { labels: Object.keys(periodByType), datasets: [{ data: Object.values(periodByType) }] };
}
