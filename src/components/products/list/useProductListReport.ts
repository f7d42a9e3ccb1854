import { productRows } from '@/documents/products/products';
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import { toastFailure } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { showToast } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';

/** Sends the products on screen out of the app. Each action settles when its dialog has closed. */
export function useProductListReport(products: readonly Product[]) {
  const letterhead = useLetterhead();
  const { printProducts, exportToCSV } = usePrintExport();

  return {
    async handlePrintProducts() {
      const options = { ...letterhead, formatQuantity: stockText, showToast };
      await printProducts(products, 'Products Report', options).catch(
        toastFailure('Failed to print products'),
      );
    },
    async handleExportProducts() {
      if (products.length === 0) {
        showToast('No products to export', 'warning');
        return;
      }
      const rows = productRows(products, letterhead.formatCurrency);
      const filename = withToday('products_export');
      await exportToCSV(rows, { filename, showToast }).catch(toastFailure('Failed to export products'));
    },
  };
}
