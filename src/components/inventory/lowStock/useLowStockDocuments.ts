import { lowStockRows } from '@/documents/inventory/lowStock';
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { withToday } from '@/utils/documents/printExport';

/** Prints and exports the low-stock products that match the search. */
export function useLowStockDocuments(list: PagedListState<Product>) {
  const letterhead = useLetterhead();
  const { printProducts, exportToCSV } = usePrintExport();

  const textsOf = (verb: 'print' | 'export') => ({
    empty: `No low stock products to ${verb}`,
    failure: `Failed to ${verb} low stock products`,
  });

  return {
    handlePrint: () =>
      sendList(list, { form: 'paper', ...textsOf('print') }, (products, options) =>
        printProducts(products, 'Low Stock Products Report', {
          ...letterhead,
          ...options,
          formatQuantity: stockText,
        }),
      ),
    handleExport: () =>
      sendList(list, { form: 'file', ...textsOf('export') }, (products, options) => {
        const rows = lowStockRows(products, letterhead.formatCurrency);
        return exportToCSV(rows, { ...options, filename: withToday('low_stock_products') });
      }),
  };
}
