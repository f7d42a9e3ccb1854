import { exact, sumOf } from '@/utils/values/numbers';
import type { DateRange } from '@/utils/values/periods';
import type { InventoryHistoryEntry, StockTransactionType } from './inventoryHistory';
import type { InventoryReportItem } from './inventoryReport';
import { formatStockDisplay } from './stockTexts';

type Entries = readonly InventoryHistoryEntry[];

export type PeriodTotals = ReturnType<typeof periodTotals>;
export type PeriodAnalysis = ReturnType<typeof periodAnalysis>;
export type PeriodFigures = ReturnType<typeof periodFigures>;

/**
 * A product's figures for a period, from its movements. Those are picked by the service, whose days may begin at
 * another time: picked again by the phone's, some would be in neither of two months. A period without an end
 * lasts until `today`. For a past period without movements, opening and closing are undefined: the report's own
 * may be of another period.
 */
export function periodFigures(
  product: InventoryReportItem,
  loaded: Entries,
  period: Partial<DateRange>,
  today: string,
) {
  const lastDay = period.endDate || today;
  const entries = newestFirst(loaded);
  const totals = periodTotals(entries, product.unitSellingPrice);
  const netChange = exact(totals.totalIncoming - totals.totalOutgoing);
  const closingQty = entries[0]?.closingQty ?? (lastDay >= today ? product.currentStock : undefined);
  const stockBefore = closingQty === undefined ? undefined : exact(closingQty - netChange);
  return {
    ...totals,
    netChange,
    unitsSold: unitsSold(entries),
    openingQty: entries.at(-1)?.openingQty ?? stockBefore,
    closingQty,
    analysis: periodAnalysis(product, loaded, totals, netChange),
  };
}

/** The last two both stand for goods that customers returned. */
const SOLD_BY: readonly StockTransactionType[] = ['sale', 'return', 'sales return'];

/** Sold minus returned. */
function unitsSold(entries: Entries): number {
  const sales = entries.filter(({ transactionType }) => SOLD_BY.includes(transactionType));
  return sumOf(sales, ({ outgoingQty, incomingQty }) => outgoingQty - incomingQty);
}

/**
 * Without those whose time is unreadable. Services list the movements of one moment, such as both sides of a
 * transfer, in either order. Goods leave before they arrive, and each step starts where the last one ended.
 */
function newestFirst(loaded: Entries) {
  const timeOf = ({ createdAt }: InventoryHistoryEntry) => Date.parse(createdAt);
  const stepOf = ({ incomingQty, closingQty = 0 }: InventoryHistoryEntry) =>
    incomingQty > 0 ? closingQty : -closingQty;
  return loaded
    .filter((entry) => !Number.isNaN(timeOf(entry)))
    .sort((one, other) => timeOf(other) - timeOf(one) || stepOf(other) - stepOf(one));
}

/** Goods in and out are both valued at the retail price. */
function periodTotals(entries: Entries, unitSellingPrice: number) {
  const totalIncoming = sumOf(entries, (entry) => entry.incomingQty);
  const totalOutgoing = sumOf(entries, (entry) => entry.outgoingQty);
  return {
    totalIncoming,
    totalOutgoing,
    totalTransactions: entries.length,
    totalIncomingValue: totalIncoming * unitSellingPrice,
    totalOutgoingValue: totalOutgoing * unitSellingPrice,
  };
}

function periodAnalysis(
  product: InventoryReportItem,
  loaded: Entries,
  totals: PeriodTotals,
  netChange: number,
) {
  if (loaded.length === 0)
    return { text: 'No transactions in this period.', type: 'info', icon: 'time' } as const;
  const words = (quantity: number) => formatStockDisplay(product, Math.abs(quantity));
  const moved = `${words(totals.totalIncoming)} added, ${words(totals.totalOutgoing)} removed.`;
  if (netChange > 0)
    return {
      text: `Net stock increase of ${words(netChange)}. ${moved}`,
      type: 'positive',
      icon: 'trending-up',
    } as const;
  if (netChange < 0)
    return {
      text: `Net stock decrease of ${words(netChange)}. ${moved}`,
      type: 'negative',
      icon: 'trending-down',
    } as const;
  return { text: `Stock levels stable. ${moved}`, type: 'neutral', icon: 'swap-horizontal' } as const;
}
