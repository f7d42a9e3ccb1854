import {
  type AdjustedProduct,
  type AdjustmentFigures,
  adjustedProducts,
  adjustmentFigures,
  getProductDisplayString,
  lineSign,
  type StockAdjustment,
  signed,
} from '@/domain/adjustments/adjustment';
import { fullNameOf } from '@/domain/shared/people';
import { badge, cards, colored, details, heading, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage, type Letterhead } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import {
  generatedLine,
  generatedOnLine,
  type MoneyOptions,
  moneyWriter,
  shortReference,
} from '@/utils/documents/documentTexts';
import { html } from '@/utils/documents/html';
import { shortCount } from '@/utils/units/units';
import { formatDate, formatDateTime } from '@/utils/values/dates';
import type { Money } from '@/utils/values/money';
import { minus } from '@/utils/values/numbers';
import { counted } from '@/utils/values/texts';

export type AdjustmentPageOptions = Letterhead &
  MoneyOptions & { /** The period in words. */ dateRange?: string };

const inkOf = (net: number) => (net < 0 ? INK.red : INK.green);

function movedCards(figures: AdjustmentFigures, money: Money) {
  return [
    {
      label: 'Stock Added',
      value: `+${figures.addedQuantity}`,
      color: INK.green,
      note: colored(money(figures.addedValue), INK.green),
    },
    {
      label: 'Stock Removed',
      value: minus(String(figures.removedQuantity)),
      color: INK.red,
      note: colored(minus(money(figures.removedValue)), INK.red),
    },
  ];
}

const FIGURE_HEADS = ['Added Qty', 'Added Value', 'Removed Qty', 'Removed Value', 'Net Qty', 'Net Value'];

/** The cells below those headers, for one adjustment or for all. */
function figureCells(figures: AdjustmentFigures, money: Money) {
  const netInk = inkOf(figures.netQuantity);
  return [
    colored(`+${figures.addedQuantity}`, INK.green),
    colored(money(figures.addedValue), INK.green),
    colored(minus(String(figures.removedQuantity)), INK.red),
    colored(minus(money(figures.removedValue)), INK.red),
    colored(signed(figures.netQuantity), netInk),
    colored(signed(figures.netValue, money), netInk),
  ];
}

type ListedAdjustment = StockAdjustment & { cells: ReturnType<typeof figureCells> };

export function adjustmentListPage(
  adjustments: readonly StockAdjustment[],
  options: AdjustmentPageOptions,
): string {
  const money = moneyWriter(options);
  const all = adjustmentFigures(...adjustments);
  const title = 'Stock Adjustments Report';
  return documentPage({
    title,
    orientation: 'landscape',
    margin: 10,
    business: options,
    contact: contactLines(options),
    heading: title,
    meta: [options.dateRange && `Period: ${options.dateRange}`, generatedLine()],
    body: [
      cards([
        { label: 'Total Adjustments', value: adjustments.length },
        { label: 'Total Items Adjusted', value: all.lineCount },
        ...movedCards(all, money),
      ]),
      html`<div class="center">${cards([
        {
          label: 'Net Change',
          value: `${signed(all.netQuantity)} units (${signed(all.netValue, money)})`,
          color: inkOf(all.netQuantity),
        },
      ])}</div>`,
      heading('Adjustment Details'),
      table<ListedAdjustment>({
        rows: adjustments.map((row) => ({ ...row, cells: figureCells(adjustmentFigures(row), money) })),
        columns: [
          { head: 'ID', cell: ({ id }) => shortReference(id) },
          { head: 'Created By', cell: fullNameOf },
          { head: 'Date', cell: ({ timeStamp }) => formatDate(timeStamp) || 'N/A' },
          { head: 'Products', cell: ({ adjustedList }) => adjustedList.length, align: 'center' },
          ...FIGURE_HEADS.map((head, index) => ({
            head,
            cell: ({ cells }: ListedAdjustment) => cells[index],
            align: 'right' as const,
            bold: head.startsWith('Net'),
          })),
        ],
        total: { label: 'TOTALS:', span: 4, value: all.lineCount, further: figureCells(all, money) },
      }),
    ],
    footer: 'This is a system-generated report. For questions, please contact your administrator.',
  });
}

export function adjustmentPage(adjustment: StockAdjustment, options: AdjustmentPageOptions): string {
  const { id, fName, lName, timeStamp, description } = adjustment;
  const money = moneyWriter(options);
  const figures = adjustmentFigures(adjustment);
  const netQuantity = colored(signed(figures.netQuantity), inkOf(figures.netQuantity));
  const netValue = colored(signed(figures.netValue, money), inkOf(figures.netValue));
  const direction = figures.netQuantity < 0 ? badge('DECREASE', BADGES.red) : badge('INCREASE', BADGES.green);
  const withSign = (product: AdjustedProduct, size: string | number) =>
    colored(lineSign(product) + size, product.quantity > 0 ? INK.green : INK.red);

  return documentPage({
    title: `Adjustment Details - ${id}`,
    orientation: 'portrait',
    business: options,
    contact: contactLines(options),
    heading: 'Stock Adjustment Details',
    meta: [],
    body: [
      html`<div class="center" style="margin-bottom:16px">${direction}<p>Adjustment ID: ${id}</p></div>`,
      details(
        [
          { label: 'ADJUSTED BY', value: fullNameOf({ fName, lName }) },
          { label: 'DATE', value: formatDateTime(timeStamp) || 'N/A' },
        ],
        { isInPairs: true },
      ),
      cards([...movedCards(figures, money), { label: 'Net Change', value: netQuantity, note: netValue }]),
      heading(`Products Adjusted (${counted(figures.lineCount, 'item')})`),
      table({
        rows: adjustedProducts(adjustment),
        numbered: false,
        isDense: true,
        ground: ({ product }) => (product.quantity > 0 ? '#f0fdf4' : '#fef2f2'),
        columns: [
          { head: '#', cell: ({ position }) => position, align: 'center', width: 4 },
          { head: 'Product Name', cell: ({ product }) => product.name || 'Unknown Product' },
          { head: 'Unit Type', cell: ({ product }) => product.unitType || 'simple' },
          { head: 'Unit Detail', cell: ({ product }) => unitDetail(product) },
          {
            head: 'Quantity',
            cell: ({ product }) => withSign(product, Math.abs(product.quantity)),
            align: 'right',
          },
          { head: 'Cost Price', cell: ({ product }) => money(product.costPrice), align: 'right' },
          { head: 'Selling Price', cell: ({ product }) => money(product.sellingPrice), align: 'right' },
          {
            head: 'Cost Impact',
            cell: ({ product }) => withSign(product, money(Math.abs(product.amountCP))),
            align: 'right',
          },
          { head: 'Display', cell: ({ product }) => getProductDisplayString(product) },
        ],
        total: { label: 'Net Change:', span: 4, value: netQuantity, further: [null, null, netValue] },
      }),
      description && [
        heading('Notes'),
        html`<p style="padding:8px 12px;background:#fefce8">${description}</p>`,
      ],
    ],
    footer: generatedOnLine(),
  });
}

function unitDetail({ unitType, unitsPerPackaging, baseUnit, packagingUnit }: AdjustedProduct): string {
  return unitType === 'packaged' && unitsPerPackaging
    ? `${shortCount(unitsPerPackaging, baseUnit)}/${packagingUnit || 'carton'}`
    : packagingUnit || 'simple';
}
