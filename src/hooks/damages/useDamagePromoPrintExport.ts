import { damagePromoPrintExportService } from '@/documents/damages/damagePromoPrintExportService';

/** What can be printed and exported of damages and promotions. Each operation answers whether the document went out. */
export function useDamagePromoPrintExport() {
  return damagePromoPrintExportService;
}
