import {
  exportProductReport,
  printProductReport,
  shareProductReport,
} from '@/documents/products/productReport';
import type { ProductReport } from '@/documents/products/productReportTexts';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useTheme } from '@/hooks/ui/useTheme';
import { alert } from '@/stores/ui/overlays';

type Details = Pick<ProductReport, 'product' | 'facilities' | 'priceHistory' | 'formatCategories'>;

/** Prints, exports and shares the product's report. Each action resolves when its dialog is closed. */
export function useProductReport(details: Details) {
  const { colors } = useTheme();
  const report = { ...useLetterhead(), colors, ...details };
  return {
    handleShareReport: () =>
      attempt('Share Error', 'Failed to share report. Please try again.', async () => {
        if (await shareProductReport(report)) return;
        await alert('Share Error', 'Sharing is not available on this device');
      }),
    handleExportCSV: () =>
      attempt('Export Error', 'Failed to export product details. Please try again.', () =>
        exportProductReport(report),
      ),
    handlePrintProduct: () =>
      attempt('Print Error', 'Failed to print product details. Please try again.', () =>
        printProductReport(report),
      ),
  };
}

async function attempt(title: string, message: string, work: () => Promise<unknown>) {
  try {
    await work();
  } catch (failure) {
    console.warn(message, failure);
    await alert(title, message);
  }
}
