import { lowStockRows } from '@/documents/inventory/lowStock';
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { showToast } from '@/stores/core/overlays';
import { type ShowToast, withToday } from '@/utils/documents/printExport';

/** Sends the loaded low-stock products out of the app. */
export function useLowStockDocuments(products: readonly Product[]) {
  const letterhead = useLetterhead();
  const { printProducts, exportToCSV } = usePrintExport();

  function send(verb: 'print' | 'export', work: (tell: ShowToast) => Promise<unknown>) {
    if (products.length === 0) return showToast(`No low stock products to ${verb}`, 'warning');
    const tell: ShowToast = (message, type) =>
      showToast(type === 'error' ? `Failed to ${verb} low stock products` : message, type);
    return work(tell).catch(alreadyReported);
  }

  return {
    handlePrint: () =>
      send('print', (showToast) =>
        printProducts(products, 'Low Stock Products Report', {
          ...letterhead,
          formatQuantity: stockText,
          showToast,
        }),
      ),
    handleExport: () =>
      send('export', (showToast) =>
        exportToCSV(lowStockRows(products, letterhead.formatCurrency), {
          filename: withToday('low_stock_products'),
          showToast,
        }),
      ),
  };
}
