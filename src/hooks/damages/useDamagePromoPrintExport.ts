import { damagePromoPrintExportService } from '@/documents/damages/damagePromoPrintExportService';

/** The print and export operations for damages and promotions. Each returns whether it succeeded. */
export function useDamagePromoPrintExport() {
  return damagePromoPrintExportService;
}
