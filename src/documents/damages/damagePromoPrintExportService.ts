/*
 * Builds the print and export calls for damages and promotions out of three private factories,
 * which are each called once for 'damage' and once for 'promo'. A factory fixes the kind and
 * returns a function that takes the records and options of one call. That function passes them to
 * the inherited printDocument or exportDocument with a builder from writeOffDocuments and the
 * texts for an empty source or a failure.
 */
import type { WriteOff, WriteOffKind } from '@/domain/damages/writeOff';
import type { MoneyOptions } from '@/utils/documents/documentTexts';
import { type CsvOptions, PrintExportService, type ToastOptions } from '@/utils/documents/printExport';
import { type WriteOffPageOptions, writeOffListPage, writeOffPage, writeOffRows } from './writeOffDocuments';

type Records = readonly WriteOff[] | null | undefined;
type PrintOptions = WriteOffPageOptions & ToastOptions;

/** Prints and exports damages and promotions: one print and one export at a time for both. */
export class DamagePromoPrintExportService extends PrintExportService {
  /**
   * Reads the constant when called and not when the class is set up, because the instance is only
   * created below the class.
   */
  static getInstance = () => damagePromoPrintExportService;

  /**
   * These fields hold arrow functions, so they keep their service when passed around as plain
   * callbacks. The factories are prototype methods and therefore exist before the fields are set.
   */
  readonly printDamageList = this.listPrinter('damage');
  readonly printSingleDamage = this.recordPrinter('damage');
  readonly exportDamagesToCSV = this.exporter('damage');
  readonly printPromoList = this.listPrinter('promo');
  readonly printSinglePromo = this.recordPrinter('promo');
  readonly exportPromosToCSV = this.exporter('promo');

  private listPrinter(kind: WriteOffKind) {
    return (records: Records, options: PrintOptions) =>
      this.printDocument({
        source: records,
        page: (source) => writeOffListPage(kind, source, options),
        empty: 'No records to print',
        failure: `Failed to print ${kind} list`,
        showToast: options.showToast,
      });
  }

  private recordPrinter(kind: WriteOffKind) {
    return (record: WriteOff | null | undefined, options: PrintOptions) =>
      this.printDocument({
        source: record,
        page: (source) => writeOffPage(kind, source, options),
        empty: `No ${kind} record to print`,
        failure: `Failed to print ${kind} details`,
        showToast: options.showToast,
      });
  }

  /**
   * A missing or empty filename falls back on the kind, so 'damage' gives damages_export.
   */
  private exporter(kind: WriteOffKind) {
    return (records: Records, options: CsvOptions & MoneyOptions) =>
      this.exportDocument({
        source: records,
        rows: (source) => writeOffRows(kind, source, options),
        filename: options.filename || `${kind}s_export`,
        empty: `No ${kind}s to export`,
        failure: `Failed to export ${kind}s`,
        coverage: options.coverage,
        showToast: options.showToast,
      });
  }
}

export const damagePromoPrintExportService: DamagePromoPrintExportService =
  new DamagePromoPrintExportService();
