import { lowStockFigures } from '@/domain/inventory/lowStock';
import type { Product } from '@/domain/products/product';
import { categoriesText } from '@/domain/products/productCategories';
import { stockFigures } from '@/domain/products/productFigures';
import { stockText } from '@/domain/products/productStock';
import type { CsvRow } from '@/utils/documents/csv';
import type { Money } from '@/utils/values/money';
import { percentText } from '@/utils/values/numbers';

/** The products that are low on stock, as CSV rows. */
export function lowStockRows(products: readonly Product[], money: Money): CsvRow[] {
  return products.map((product, index) => {
    const { threshold, level, status } = lowStockFigures(product);
    const { retailProfit } = stockFigures(product);
    return {
      'S/N': index + 1,
      'Product Name': product.name,
      Categories: categoriesText(product.categories),
      'Current Stock': stockText(product),
      'Unit of Measure': product.packagingUnit || product.baseUnit || 'piece',
      'Low Stock Threshold': threshold,
      'Stock Level %': `${product.lowStockThreshold ? level : 0}%`,
      Status: status,
      'Cost Price': money(product.costPrice),
      'Selling Price': money(product.sellingPrice),
      'Potential Loss': money(retailProfit.amount),
      'Profit Margin': percentText(retailProfit.margin),
      Barcode: product.barcode || 'N/A',
    };
  });
}
