import { productRows } from '@/documents/products/products';
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { withToday } from '@/utils/documents/printExport';

const EXPORT_TEXTS = { empty: 'No products to export', failure: 'Failed to export products' };

/** Prints and exports all products that match the list's filters. Both resolve when the dialog is closed. */
export function useProductListReport(list: PagedListState<Product>) {
  const letterhead = useLetterhead();
  const { printProducts, exportToCSV } = usePrintExport();

  return {
    handlePrintProducts: () =>
      sendList(list, { form: 'paper' }, (products, options) =>
        printProducts(products, 'Products Report', { ...letterhead, ...options, formatQuantity: stockText }),
      ),
    handleExportProducts: () =>
      sendList(list, { form: 'file', ...EXPORT_TEXTS }, (products, options) => {
        const rows = productRows(products, letterhead.formatCurrency);
        return exportToCSV(rows, { ...options, filename: withToday('products_export') });
      }),
  };
}
