import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';

type InsightLevel = 'ai' | 'advanced' | 'basic';

export interface Report {
  name: string;
  description: string;
  insightLevel: InsightLevel;
}

export interface ReportCategory {
  id: string;
  title: string;
  icon: IconName;
  iconColor: Accent;
  reports: Report[];
}

/** How a card shows the report's level. */
export const INSIGHT_LEVELS: Record<InsightLevel, { title: string; color: Accent; icon: IconName }> = {
  ai: { title: 'AI-Powered', color: '#8b5cf6', icon: 'flash-outline' },
  advanced: { title: 'Advanced', color: '#3b82f6', icon: 'bar-chart-outline' },
  basic: { title: 'Basic', color: '#6b7280', icon: 'eye-outline' },
};

/** The reports in the web front end. */
export const REPORT_CATEGORIES: ReportCategory[] = [
  {
    id: 'financial',
    title: 'Financial Reports',
    icon: 'document-text-outline',
    iconColor: '#10b981',
    reports: [
      {
        name: 'Financial Reports',
        description:
          'Generate detailed financial statements including balance sheets, income statements, and cash flow analysis',
        insightLevel: 'advanced',
      },
      {
        name: 'Profit & Loss',
        description:
          'View comprehensive P&L statements with period comparison, expense breakdown, and revenue analysis',
        insightLevel: 'advanced',
      },
      {
        name: 'Consolidated Reports',
        description:
          'View combined reports from all locations including aggregated financials and cross-branch comparisons',
        insightLevel: 'advanced',
      },
    ],
  },
  {
    id: 'performance',
    title: 'Performance Analytics',
    icon: 'trending-up-outline',
    iconColor: '#3b82f6',
    reports: [
      {
        name: 'Performance Dashboard',
        description:
          'Analyze business performance metrics including KPIs, goals tracking, and operational efficiency',
        insightLevel: 'advanced',
      },
      {
        name: 'Supplier Performance',
        description:
          'Analyze supplier delivery times, product quality, pricing trends, and reliability scores',
        insightLevel: 'advanced',
      },
    ],
  },
  {
    id: 'inventory',
    title: 'Inventory Intelligence',
    icon: 'cube-outline',
    iconColor: '#f59e0b',
    reports: [
      {
        name: 'Stock Level Analysis',
        description: 'Monitor stock levels, turnover rates, reorder points, and inventory health metrics',
        insightLevel: 'advanced',
      },
      {
        name: 'Damaged & Promo Analysis',
        description: 'Track losses from damaged goods and measure effectiveness of promotional campaigns',
        insightLevel: 'advanced',
      },
    ],
  },
  {
    id: 'sales',
    title: 'Sales Analytics',
    icon: 'cart-outline',
    iconColor: '#8b5cf6',
    reports: [
      {
        name: 'Sales Performance by SKU',
        description:
          'Analyze which products sell best, when they sell, profit margins, and sales trends by product category',
        insightLevel: 'advanced',
      },
    ],
  },
];
