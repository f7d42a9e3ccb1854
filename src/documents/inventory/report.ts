import { type InventoryReportItem, isLowInReport } from '@/domain/inventory/inventoryReport';
import { profitFigures } from '@/domain/inventory/stockFigures';
import { formatQuantity } from '@/domain/products/productStock';
import { badge, cards, colored, filterLine, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import {
  generatedLine,
  type MoneyOptions,
  moneyWriter,
  periodLine,
  reportIdLine,
} from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { localDay } from '@/utils/values/dates';
import { sumMoney } from '@/utils/values/money';
import type { DateRange } from '@/utils/values/periods';
import { inventoryPrintExportService } from './inventoryPrintExportService';

type Given = readonly InventoryReportItem[] | null | undefined;
type ReportOptions = PrintExportOptions & MoneyOptions & Partial<DateRange> & { lowStockOnly?: boolean };

const rowOf = (item: InventoryReportItem) => ({
  name: item.productName,
  stock: formatQuantity(item, item.currentStock),
  lowStock: isLowInReport(item),
  ...profitFigures(item),
});

const profitColor = (profit: number) => (profit < 0 ? INK.red : INK.green);

function generateInventoryHTML(items: readonly InventoryReportItem[], title: string, options: ReportOptions) {
  const money = moneyWriter(options);
  const rows = items.map(rowOf);
  const value = sumMoney(rows, (row) => row.totalRetailValue);
  const cost = sumMoney(rows, (row) => row.totalCostValue);
  return documentPage({
    title,
    orientation: 'landscape',
    margin: 10,
    business: options,
    contact: contactLines(options),
    heading: 'Inventory Report',
    meta: [generatedLine(), reportIdLine('INV-')],
    body: [
      cards([
        { label: 'Total Products', value: rows.length },
        { label: 'Total Stock Value', value: money(value) },
        { label: 'Total Cost', value: money(cost) },
        { label: 'Total Profit', value: money(value - cost), color: profitColor(value - cost) },
      ]),
      filterLine([
        options.lowStockOnly && 'Low Stock Only',
        periodLine(options.startDate, options.endDate, ' to '),
        `Stock as of ${localDay(new Date())}`,
      ]),
      table({
        rows,
        columns: [
          { head: 'Product', cell: (row) => row.name, width: 25 },
          { head: 'Stock', cell: (row) => row.stock, align: 'right', width: 10 },
          { head: 'Cost', cell: (row) => money(row.unitCost), align: 'right', width: 10 },
          { head: 'Price', cell: (row) => money(row.unitSelling), align: 'right', width: 10 },
          { head: 'Total Value', cell: (row) => money(row.totalRetailValue), align: 'right', width: 12 },
          {
            head: 'Profit',
            cell: ({ retailProfit }) => colored(money(retailProfit), profitColor(retailProfit)),
            align: 'right',
            width: 12,
          },
          {
            head: 'Status',
            cell: (row) => (row.lowStock ? badge('Low Stock', BADGES.red) : badge('In Stock', BADGES.green)),
            align: 'center',
            width: 10,
          },
        ],
      }),
    ],
    footer: `Total Products: ${rows.length} | Total Value: ${money(value)}`,
  });
}

export function printInventoryTable(items: Given, title: string, options: ReportOptions): Promise<boolean> {
  return inventoryPrintExportService.printDocument({
    source: items,
    page: (items) => generateInventoryHTML(items, title, options),
    empty: 'No inventory to print',
    failure: 'Failed to print inventory',
    showToast: options.showToast,
  });
}

export function exportInventoryToCSV(items: Given, options: CsvOptions & MoneyOptions): Promise<boolean> {
  const money = moneyWriter(options);
  return inventoryPrintExportService.exportDocument({
    source: items,
    rows: (items) =>
      items.map(rowOf).map((row, index) => ({
        '#': index + 1,
        'Product Name': row.name,
        'Current Stock': row.stock,
        'Unit Cost': money(row.unitCost),
        'Unit Price': money(row.unitSelling),
        'Total Value': money(row.totalRetailValue),
        'Estimated Profit': money(row.retailProfit),
        Status: row.lowStock ? 'Low Stock' : 'OK',
      })),
    filename: options.filename || 'inventory_export',
    empty: 'No inventory to export',
    failure: 'Failed to export inventory',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
