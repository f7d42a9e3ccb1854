import type { Supplier } from '@/domain/supplier';
import { table } from '@/utils/documentBlocks';
import { documentPage } from '@/utils/documentPage';
import { fullName, generatedLine, reportIdLine } from '@/utils/documentTexts';
import type { PrintOptions } from '@/utils/printExport';
import { printExportService } from './printExportService';

export function generateSupplierHTML(
  suppliers: readonly Supplier[],
  title: string,
  options: PrintOptions = {},
): string {
  return documentPage({
    title,
    orientation: options.orientation ?? 'landscape',
    business: options,
    heading: title,
    meta: [generatedLine(), reportIdLine()],
    body: [
      table({
        rows: suppliers,
        columns: [
          { head: 'Business Name', cell: (supplier) => supplier.businessName },
          { head: 'Contact Person', cell: (supplier) => fullName(supplier.fName, supplier.lName) },
          { head: 'Phone', cell: (supplier) => supplier.phone || 'N/A' },
          { head: 'Email', cell: (supplier) => supplier.email || 'N/A' },
          { head: 'Address', cell: (supplier) => supplier.address || 'N/A' },
        ],
      }),
    ],
    footer: `Total Suppliers: ${suppliers.length}`,
  });
}

export function printSuppliers(
  suppliers: readonly Supplier[] | null | undefined,
  title: string,
  options: PrintOptions = {},
): Promise<boolean> {
  return printExportService.printDocument({
    source: suppliers,
    page: (suppliers) => generateSupplierHTML(suppliers, title, options),
    empty: 'No suppliers to print',
    failure: 'Failed to print suppliers',
    showToast: options.showToast,
  });
}
