import { printExportService } from '@/documents/printExportService';
import { canShareFiles, saveTextFile, shareFile } from '@/platform/files';
import { productReportPage } from './productReportPage';
import { productReportRows } from './productReportRows';
import type { ProductReport } from './productReportTexts';

/** The product's name as a file name, short enough for an ending. */
function fileStem({ product }: ProductReport): string {
  return product.name.replace(/[^A-Za-z0-9]/g, '_').slice(0, 50);
}

/** Shares the report as an HTML file. Returns false if the phone can't share files. */
export async function shareProductReport(report: ProductReport): Promise<boolean> {
  const file = await saveTextFile(`${fileStem(report)}_report.html`, productReportPage(report), 'text/html');
  if (!(await canShareFiles())) return false;
  await shareFile(file, `Share ${report.product.name} Report`);
  return true;
}

export function printProductReport(report: ProductReport): Promise<boolean> {
  return printExportService.printHTML(productReportPage(report));
}

export function exportProductReport(report: ProductReport): Promise<boolean> {
  return printExportService.exportToCSV(productReportRows(report), {
    filename: `${fileStem(report)}_details`,
  });
}
