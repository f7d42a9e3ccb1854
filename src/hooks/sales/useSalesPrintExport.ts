import { printReturnDetails, printSaleDetails } from '@/documents/sales/receipts';

const operations = { printSaleDetails, printReturnDetails };

/** What screens can print and export of sales and returns. Each operation answers whether the document went out. */
export function useSalesPrintExport() {
  return operations;
}
