import { SHOWN_THRESHOLD } from '@/domain/products/productStock';
import { type Fact, type ProductReport, productReportTexts } from './productReportTexts';

type ReportRow = Record<'Section' | 'Field' | 'Value', string>;

/** The report as CSV rows: titled sections, separated by empty rows. */
export function productReportRows(report: ProductReport): ReportRow[] {
  const { product } = report;
  const texts = productReportTexts(report);
  return [
    ...section('PRODUCT INFORMATION', [
      ['Product Name', product.name],
      ['Categories', texts.categories || 'N/A'],
      ['Status', texts.status],
      ['Barcode', product.barcode || 'N/A'],
      ['Batch Number', product.batchNumber || 'N/A'],
      ['Expiration Date', texts.expiry || 'N/A'],
    ]),
    row(),
    ...section('STOCK INFORMATION', [
      ['Total Quantity', texts.stock],
      ['Base Unit', texts.baseUnit],
      ['Unit Type', texts.unitType],
      ['Packaging Unit', texts.packagingUnit],
      ['Units Per Packaging', texts.unitsPerPackaging],
      ['Low Stock Threshold', String(product.lowStockThreshold ?? SHOWN_THRESHOLD)],
    ]),
    row(),
    ...section('PRICING', texts.prices),
    row(),
    ...section('PROFIT ANALYSIS', texts.profits),
    row(),
    ...facilityRows(texts),
    ...priceHistoryRows(texts),
  ];
}

type Texts = ReturnType<typeof productReportTexts>;

function facilityRows({ facilities }: Texts): ReportRow[] {
  if (facilities.length === 0) return [];
  const facts = facilities.flatMap((place): Fact[] => [
    ['Facility Name', place.name],
    ['  - Type', place.type],
    ['  - Quantity', place.stock],
    ['  - Unit Cost', place.cost],
    ['  - Unit Price', place.price],
    ['  - Wholesale Price', place.wholesalePrice],
    ['  - Batch', place.batch],
    ['  - Expiration Date', place.expiry],
  ]);
  return [...section('FACILITY DISTRIBUTION', facts), row()];
}

function priceHistoryRows({ priceChanges }: Texts): ReportRow[] {
  if (priceChanges.length === 0) return [];
  const rows = priceChanges.flatMap((change) => [
    row('', `Date: ${change.date}`),
    ...factRows([
      ['  - Change Type', change.type],
      ...Object.entries(change.prices).map(([label, price]): Fact => [`  - ${label}`, price]),
      ['  - Changed By', change.changedBy],
      ['  - Comment', change.comment],
    ]),
  ]);
  return [row('PRICE HISTORY'), ...rows];
}

function section(title: string, facts: Fact[]): ReportRow[] {
  return [row(title), ...factRows(facts)];
}

function factRows(facts: Fact[]): ReportRow[] {
  return facts.flatMap(([label, value]) => (value ? [row('', label, value)] : []));
}

function row(Section = '', Field = '', Value = ''): ReportRow {
  return { Section, Field, Value };
}
