import { safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';
import { type Activity, readActivity } from './activity';

/** What one user sold in a period, by the user's own sales and services. */
export interface DashboardStats {
  totalRevenue: number;
  totalSales: number;
  totalServices: number;
  itemsSold: number;
  /** The user's share of the whole organisation's revenue, to one decimal. */
  contributionPercentage: number;
  topProducts: TopProduct[];
  recentActivities: Activity[];
}

export interface TopProduct {
  name: string;
  quantity: number;
  revenue: number;
}

export function readDashboardStats(data: unknown): DashboardStats {
  const { sales, services, organization, topProducts, recentActivities } = readRecord(data);
  const [sold, served] = [readRecord(sales), readRecord(services)];
  const totalRevenue = safeNumber(sold.revenue) + safeNumber(served.revenue);
  return {
    totalRevenue,
    totalSales: safeNumber(sold.total),
    totalServices: safeNumber(served.total),
    itemsSold: safeNumber(sold.itemsSold),
    contributionPercentage: share(totalRevenue, safeNumber(readRecord(organization).totalRevenue)),
    topProducts: readList(topProducts).map(readTopProduct),
    recentActivities: readList(recentActivities).map(readActivity),
  };
}

function readTopProduct(value: unknown): TopProduct {
  const { name, quantity, revenue } = readRecord(value);
  return { name: readText(name), quantity: safeNumber(quantity), revenue: safeNumber(revenue) };
}

/** More than 100 where the organisation reports less than the user earned; 100 where it reports nothing yet. */
function share(own: number, total: number): number {
  if (own <= 0 || total < 0) return 0;
  return total === 0 ? 100 : Math.round((own / total) * 1000) / 10;
}

/** The sign of a currency, "$" for "USD"; the code itself where it has none or is no code. No screen uses it yet. */
export function getCurrencySymbol(currency = 'USD'): string {
  try {
    // An iPhone's engine ends the app when it is asked for the parts.
    const form = new Intl.NumberFormat('en-US', { style: 'currency', currency, maximumFractionDigits: 0 });
    return form.format(1).replace(/[\d\s]/g, '') || currency;
  } catch {
    return currency;
  }
}
