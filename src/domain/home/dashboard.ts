import { safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';
import { type Activity, readActivity } from './activity';

/** One user's sales and services in a period. */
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

/** Above 100 if the organisation's total is lower than the user's own; 100 if it is still 0. */
function share(own: number, total: number): number {
  if (own <= 0 || total < 0) return 0;
  return total === 0 ? 100 : Math.round((own / total) * 1000) / 10;
}

/** Some engines reject a maximum below the currency's own minimum. */
const NO_DECIMALS = { minimumFractionDigits: 0, maximumFractionDigits: 0 };

/** The symbol of a currency, such as "$" for "USD", or else its code. No screen uses it yet. */
export function getCurrencySymbol(currency = 'USD'): string {
  try {
    // `formatToParts` would crash the app on iPhones.
    const one = new Intl.NumberFormat('en-US', { style: 'currency', currency, ...NO_DECIMALS }).format(1);
    return one.replace(/[\d\s]/g, '') || currency;
  } catch {
    return currency;
  }
}
