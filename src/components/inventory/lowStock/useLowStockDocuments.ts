import { lowStockRows } from '@/documents/inventory/lowStock';
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { showToast } from '@/stores/core/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { type ShowToast, type ToastOptions, withToday } from '@/utils/documents/printExport';

/** Sends the low-stock products that answer the search out of the app. */
export function useLowStockDocuments(list: PagedListState<Product>) {
  const letterhead = useLetterhead();
  const { printProducts, exportToCSV } = usePrintExport();

  function send(
    verb: 'print' | 'export',
    work: (products: Product[], options: Coverage & ToastOptions) => Promise<unknown>,
  ) {
    const tell: ShowToast = (message, type) =>
      showToast(type === 'error' ? `Failed to ${verb} low stock products` : message, type);
    return sendList(list, verb === 'print' ? 'paper' : 'file', (products, coverage) =>
      products.length === 0
        ? showToast(`No low stock products to ${verb}`, 'warning')
        : work(products, { ...coverage, showToast: tell }).catch(alreadyReported),
    );
  }

  return {
    handlePrint: () =>
      send('print', (products, options) =>
        printProducts(products, 'Low Stock Products Report', {
          ...letterhead,
          ...options,
          formatQuantity: stockText,
        }),
      ),
    handleExport: () =>
      send('export', (products, options) =>
        exportToCSV(lowStockRows(products, letterhead.formatCurrency), {
          ...options,
          filename: withToday('low_stock_products'),
        }),
      ),
  };
}
