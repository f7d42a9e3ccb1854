import type { FacilityStock, PriceHistoryEntry, Product } from '@/domain/products/product';
import { type Profit, stockFigures } from '@/domain/products/productFigures';
import { facilityStockText, packagingText, stockText, unitsOf } from '@/domain/products/productStock';
import { badge } from '@/utils/documents/documentBlocks';
import type { Letterhead } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import type { Html } from '@/utils/documents/html';
import { formatDate, formatDateTime } from '@/utils/values/dates';
import { percentText } from '@/utils/values/numbers';

/** The data for the report of one product. */
export interface ProductReport extends Letterhead {
  product: Product;
  /** This product's stock and price changes; empty until loaded. */
  facilities: readonly FacilityStock[];
  priceHistory: readonly PriceHistoryEntry[];
  /** From the app's current theme. */
  colors: { background: string; primary: string; border: string };
  formatCurrency: (amount: unknown) => string;
  formatCategories?: (categories: Product['categories']) => string;
}

/** One line of the report. Lines without a value are omitted. */
export type Fact = [label: string, value: string | false, onPage?: { color?: string; mark?: Html | false }];

/** The report's contents as formatted texts, which the page and the file only arrange. */
export function productReportTexts(report: ProductReport) {
  const { product, formatCurrency: money } = report;
  const { costPrice, sellingPrice, wholesalePrice } = product;
  const { packaged, baseUnit, packagingUnit, unitsPerPackaging } = unitsOf(product);
  const { costValue, retailValue, retailProfit, wholesaleProfit, ...perPack } = stockFigures(product);
  const ifAny = (amount = 0) => amount > 0 && money(amount);

  const prices: Fact[] = [
    [`Cost Price (per ${baseUnit})`, money(costPrice)],
    [`Selling Price (per ${baseUnit})`, money(sellingPrice)],
    [`Wholesale Price (per ${baseUnit})`, ifAny(wholesalePrice), { mark: badge('Wholesale', BADGES.amber) }],
    [`Price per ${packagingUnit}`, packaged && money(perPack.pricePerPack)],
    [`Wholesale per ${packagingUnit}`, ifAny(perPack.wholesalePerPack)],
  ];
  const profits: Fact[] = [
    ['Total Cost Value', money(costValue)],
    ['Total Retail Value', money(retailValue)],
    profitFact('Retail Profit', retailProfit, money),
    ...(wholesaleProfit ? [profitFact('Wholesale Profit', wholesaleProfit, money)] : []),
  ];
  return {
    categories: categoriesText(report),
    status: product.isDeleted ? 'Deleted' : 'Active',
    expiry: formatDate(product.expirationDate),
    stock: stockText(product),
    baseUnit,
    unitType: packaged ? `Packaged (${packagingText(product, '/')})` : 'Simple (units only)',
    packagingUnit: packaged && packagingUnit,
    unitsPerPackaging: packaged && String(unitsPerPackaging),
    prices,
    profits,
    facilities: report.facilities.map((place) => ({
      name: place.facilityName || place.facilityId,
      type: place.facilityType || 'store',
      stock: facilityStockText(product, place),
      cost: money(place.unitCost || costPrice),
      price: money(place.unitPrice || sellingPrice),
      wholesalePrice: wholesalePrice > 0 && ifAny(place.unitWholesalePrice || wholesalePrice),
      batch: place.batchNumber,
      expiry: formatDate(place.expirationDate),
    })),
    priceChanges: report.priceHistory.map((change) => ({
      date: formatDateTime(change.createdAt),
      type: change.changeType.replaceAll('_', ' '),
      prices: {
        'Old Cost': money(change.oldCostPrice),
        'New Cost': money(change.newCostPrice),
        'Old Selling': money(change.oldSellingPrice),
        'New Selling': money(change.newSellingPrice),
        'Old Wholesale': ifAny(change.oldWholesalePrice) || '—',
        'New Wholesale': ifAny(change.newWholesalePrice) || '—',
      },
      changedBy: change.changedBy || 'system',
      comment: change.comment,
    })),
  };
}

/** Without a formatter from the caller, categories are only shown if they are a list. */
function categoriesText({ product: { categories }, formatCategories }: ProductReport): string {
  if (formatCategories) return formatCategories(categories);
  return (Array.isArray(categories) && categories.join(', ')) || 'Uncategorized';
}

function profitFact(label: string, profit: Profit, money: ProductReport['formatCurrency']): Fact {
  const color = profit.amount < 0 ? INK.red : INK.green;
  return [label, `${money(profit.amount)} (${percentText(profit.margin)})`, { color }];
}
