import { readNumber } from '@/utils/values/numbers';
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
  const totalRevenue = readNumber(sold.revenue) + readNumber(served.revenue);
  return {
    totalRevenue,
    totalSales: readNumber(sold.total),
    totalServices: readNumber(served.total),
    itemsSold: readNumber(sold.itemsSold),
    contributionPercentage: share(totalRevenue, readNumber(readRecord(organization).totalRevenue)),
    topProducts: readList(topProducts).map(readTopProduct),
    recentActivities: readList(recentActivities).map(readActivity),
  };
}

function readTopProduct(value: unknown): TopProduct {
  const { name, quantity, revenue } = readRecord(value);
  return { name: readText(name), quantity: readNumber(quantity), revenue: readNumber(revenue) };
}

/** More than 100 where the organisation reports less than the user earned; 100 where it reports nothing yet. */
function share(own: number, total: number): number {
  if (own <= 0 || total < 0) return 0;
  return total === 0 ? 100 : Math.round((own / total) * 1000) / 10;
}
