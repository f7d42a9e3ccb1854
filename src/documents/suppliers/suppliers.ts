import { printExportService } from '@/documents/printExportService';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';
import { table } from '@/utils/documents/documentBlocks';
import { documentPage } from '@/utils/documents/documentPage';
import { generatedLine, reportIdLine } from '@/utils/documents/documentTexts';
import type { PrintExportOptions } from '@/utils/documents/printExport';

export function generateSupplierHTML(
  suppliers: readonly Supplier[],
  title: string,
  options: PrintExportOptions = {},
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
          { head: 'Business Name', cell: (supplier) => supplier.businessName, width: 23 },
          { head: 'Contact Person', cell: fullNameOf, width: 14 },
          { head: 'Phone', cell: (supplier) => supplier.phone || 'N/A', width: 12 },
          { head: 'Email', cell: (supplier) => supplier.email || 'N/A', width: 25 },
          { head: 'Address', cell: (supplier) => supplier.address || 'N/A', width: 22 },
        ],
      }),
    ],
    footer: `Total Suppliers: ${suppliers.length}`,
  });
}

export function printSuppliers(
  suppliers: readonly Supplier[] | null | undefined,
  title: string,
  options: PrintExportOptions = {},
): Promise<boolean> {
  return printExportService.printDocument({
    source: suppliers,
    page: (suppliers) => generateSupplierHTML(suppliers, title, options),
    empty: 'No suppliers to print',
    failure: 'Failed to print suppliers',
    showToast: options.showToast,
  });
}
