import { markup, stockProfit } from '@/domain/products/productFigures';
import { SHOWN_THRESHOLD } from '@/domain/products/productStock';
import { percentText } from '@/utils/values/numbers';
import type { InventoryReportItem } from './inventoryReport';
import { formatStockDisplay } from './stockTexts';

export type StockHealth = ReturnType<typeof stockHealth>;

/** From this number up, a stock above its threshold is "healthy" rather than "adequate". */
const HEALTHY_STOCK = 15;

export function stockHealth(product: InventoryReportItem) {
  const { currentStock, lowStockThreshold } = product;
  const stock = formatStockDisplay(product, currentStock);
  if (currentStock <= 0)
    return {
      text: 'Out of Stock - Immediate action required!',
      type: 'critical',
      icon: 'alert-circle',
    } as const;
  if (currentStock <= (lowStockThreshold || SHOWN_THRESHOLD))
    return {
      text: `Low Stock - Only ${stock} remaining. Reorder soon.`,
      type: 'warning',
      icon: 'warning',
    } as const;
  if (currentStock >= HEALTHY_STOCK)
    return { text: `Healthy Stock - ${stock} available.`, type: 'good', icon: 'checkmark-circle' } as const;
  return {
    text: `Adequate Stock - ${stock} in inventory.`,
    type: 'normal',
    icon: 'information-circle',
  } as const;
}

export type ProfitFigures = ReturnType<typeof profitFigures>;

/** The stock's cost, value and profit. Margins are in per cent of the cost. */
export function profitFigures(product: InventoryReportItem) {
  const { currentStock } = product;
  const {
    unitCostPrice: unitCost,
    unitSellingPrice: unitSelling,
    unitWholesalePrice: unitWholesale,
  } = product;
  const hasWholesalePrice = unitWholesale > 0;
  const totalCostValue = currentStock * unitCost;
  const soldAt = (price: number) => ({
    value: currentStock * price,
    profit: stockProfit(currentStock, price, unitCost),
    margin: totalCostValue > 0 ? markup(price, unitCost) : 0,
  });
  const retail = soldAt(unitSelling);
  const wholesale = hasWholesalePrice ? soldAt(unitWholesale) : { value: 0, profit: 0, margin: 0 };
  return {
    unitCost,
    unitSelling,
    unitWholesale,
    hasWholesalePrice,
    totalCostValue,
    totalRetailValue: retail.value,
    totalWholesaleValue: wholesale.value,
    retailProfit: retail.profit,
    wholesaleProfit: wholesale.profit,
    retailMargin: retail.margin,
    wholesaleMargin: wholesale.margin,
  };
}

/** The profit of a period's sales, as if all had been at the retail price, or all at the wholesale price. */
export function periodProfit(product: InventoryReportItem, unitsSold: number) {
  const { unitCostPrice, unitSellingPrice, unitWholesalePrice } = product;
  return {
    periodRetailProfit: unitsSold * (unitSellingPrice - unitCostPrice),
    periodWholesaleProfit: unitWholesalePrice > 0 ? unitsSold * (unitWholesalePrice - unitCostPrice) : 0,
  };
}

/** A sentence that compares the two margins. */
export type ProfitInsight = string;

export function profitInsight({
  hasWholesalePrice,
  retailMargin,
  wholesaleMargin,
}: ProfitFigures): ProfitInsight {
  if (!hasWholesalePrice) return 'No wholesale price set. Only retail pricing available.';
  const lead = percentText(Math.abs(retailMargin - wholesaleMargin));
  if (retailMargin > wholesaleMargin)
    return `Retail offers ${lead} higher margin than wholesale. Consider promoting retail sales.`;
  if (wholesaleMargin > retailMargin)
    return `Wholesale offers ${lead} higher margin than retail. Focus on bulk sales.`;
  return `Retail margin: ${percentText(retailMargin)} | Wholesale margin: ${percentText(wholesaleMargin)}`;
}
