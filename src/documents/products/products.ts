import { printExportService } from '@/documents/printExportService';
import type { Product } from '@/domain/products/product';
import { categoriesText } from '@/domain/products/productCategories';
import { stockFigures } from '@/domain/products/productFigures';
import { SHOWN_THRESHOLD, stockText, totalStock } from '@/domain/products/productStock';
import type { CsvRow } from '@/utils/documents/csv';
import { cards, signatures, table } from '@/utils/documents/documentBlocks';
import { documentPage } from '@/utils/documents/documentPage';
import { INK } from '@/utils/documents/documentStyles';
import { generatedLine, type MoneyOptions, moneyWriter, reportIdLine } from '@/utils/documents/documentTexts';
import type { PrintExportOptions } from '@/utils/documents/printExport';
import { shortCount } from '@/utils/units/units';
import { type Money, sumMoney } from '@/utils/values/money';
import { percentText } from '@/utils/values/numbers';

export type ProductsOptions = Omit<PrintExportOptions, 'orientation'> &
  MoneyOptions & {
    /** Formats a stock, such as "2 cartons"; without it, only the number is printed. */
    formatQuantity?: (product: Product, quantity: number) => string;
  };

/** Products with their stock and prices, and the stock's total value at cost and at selling prices. */
export function generateProductsHTML(
  products: readonly Product[],
  title: string,
  options: ProductsOptions,
): string {
  const money = moneyWriter(options);
  const rows = products.map((product) => ({ product, stock: totalStock(product), ...stockFigures(product) }));
  const costValue = sumMoney(rows, (row) => row.costValue);
  const retailValue = sumMoney(rows, (row) => row.retailValue);
  return documentPage({
    title,
    orientation: 'landscape',
    business: options,
    nameless: 'Business Inventory',
    heading: title,
    meta: [generatedLine(), reportIdLine()],
    body: [
      cards([
        { label: 'Total Products', value: products.length },
        { label: 'Stock Value (Cost)', value: money(costValue) },
        { label: 'Retail Value', value: money(retailValue) },
        { label: 'Total Profit', value: money(retailValue - costValue), color: INK.green },
      ]),
      table({
        rows,
        columns: [
          { head: 'Product Name', cell: ({ product }) => product.name, width: 25 },
          { head: 'Categories', cell: ({ product }) => categoriesText(product.categories), width: 15 },
          {
            head: 'Quantity',
            cell: ({ product, stock }) => options.formatQuantity?.(product, stock) ?? stock,
            align: 'center',
            width: 10,
          },
          { head: 'Unit Type', cell: ({ product }) => unitTypeText(product), width: 15 },
          { head: 'Cost Price', cell: ({ product }) => money(product.costPrice), align: 'right', width: 10 },
          {
            head: 'Selling Price',
            cell: ({ product }) => money(product.sellingPrice),
            align: 'right',
            width: 10,
          },
          { head: 'Profit', cell: (row) => money(row.retailProfit.amount), align: 'right', width: 10 },
        ],
      }),
      signatures(),
    ],
  });
}

function unitTypeText({ unitType, baseUnit, packagingUnit, unitsPerPackaging }: Product): string {
  if (unitType !== 'packaged') return 'Simple';
  const pack = packagingUnit || 'unit';
  return unitsPerPackaging ? `${pack} (${shortCount(unitsPerPackaging, baseUnit)})` : pack;
}

export function printProducts(
  products: readonly Product[] | null | undefined,
  title = 'Products Report',
  options: ProductsOptions,
): Promise<boolean> {
  return printExportService.printDocument({
    source: products,
    page: (products) => generateProductsHTML(products, title, options),
    empty: 'No products to print',
    failure: 'Failed to print products',
    showToast: options.showToast,
  });
}

/** The products as CSV rows. */
export function productRows(products: readonly Product[], formatCurrency: Money): CsvRow[] {
  return products.map((product, index) => {
    const { retailProfit } = stockFigures(product);
    return {
      'S/N': index + 1,
      'Product Name': product.name,
      Categories: categoriesText(product.categories),
      'Stock Quantity': stockText(product),
      'Unit of Measure': product.packagingUnit || product.baseUnit || 'piece',
      'Unit Type': product.unitType === 'packaged' ? 'Packaged' : 'Simple',
      'Pieces Per Container': product.unitsPerPackaging || 'N/A',
      'Cost Price': formatCurrency(product.costPrice),
      'Selling Price': formatCurrency(product.sellingPrice),
      Profit: formatCurrency(retailProfit.amount),
      'Profit Margin': percentText(retailProfit.margin),
      Barcode: product.barcode || 'N/A',
      'Batch Number': product.batchNumber || 'N/A',
      'Low Stock Threshold': product.lowStockThreshold || SHOWN_THRESHOLD,
    };
  });
}
