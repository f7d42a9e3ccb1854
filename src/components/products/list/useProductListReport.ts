import { productRows } from '@/documents/products/products';
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { toastFailure } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { showToast } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';

/** Sends all products that answer the list's filters out of the app. Each action settles when its dialog has closed. */
export function useProductListReport(list: PagedListState<Product>) {
  const letterhead = useLetterhead();
  const { printProducts, exportToCSV } = usePrintExport();

  return {
    handlePrintProducts: () =>
      sendList(list, 'paper', (products, coverage) => {
        const options = { ...letterhead, ...coverage, formatQuantity: stockText, showToast };
        const failed = toastFailure('Failed to print products');
        return printProducts(products, 'Products Report', options).catch(failed);
      }),
    handleExportProducts: () =>
      sendList(list, 'file', (products, coverage) => {
        if (products.length === 0) return showToast('No products to export', 'warning');
        const rows = productRows(products, letterhead.formatCurrency);
        const options = { ...coverage, filename: withToday('products_export'), showToast };
        return exportToCSV(rows, options).catch(toastFailure('Failed to export products'));
      }),
  };
}
