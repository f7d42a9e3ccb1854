import { adjustmentFigures, type StockAdjustment } from '@/domain/adjustments/adjustment';
import { fullNameOf } from '@/domain/shared/people';
import type { CsvRow } from '@/utils/documents/csv';
import { type MoneyOptions, moneyWriter } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';

/** One row of totals for each adjustment. */
export function adjustmentRows(adjustments: readonly StockAdjustment[], options: MoneyOptions): CsvRow[] {
  const money = moneyWriter(options);
  return adjustments.map((adjustment, index) => {
    const figures = adjustmentFigures(adjustment);
    return {
      '#': index + 1,
      'Adjustment ID': adjustment.id || 'N/A',
      'Created By': fullNameOf(adjustment),
      Date: formatDate(adjustment.timeStamp) || 'N/A',
      Description: adjustment.description || '-',
      'Total Items': figures.lineCount,
      'Stock Added (units)': figures.addedQuantity,
      'Stock Removed (units)': figures.removedQuantity,
      'Net Change (units)': figures.netQuantity,
      'Stock Added (value)': money(figures.addedValue),
      'Stock Removed (value)': money(figures.removedValue),
      'Net Change (value)': (figures.netValue < 0 ? '-' : '') + money(Math.abs(figures.netValue)),
    };
  });
}
