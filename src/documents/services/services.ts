import type { Service } from '@/domain/services/service';
import { cards, heading, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { generatedLine, type MoneyOptions, moneyWriter, reportIdLine } from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import { sumMoney } from '@/utils/values/money';
import { servicePrintExportService } from './servicePrintExportService';

export function printServicesTable(
  services: readonly Service[] | null | undefined,
  title: string,
  options: PrintExportOptions & MoneyOptions,
): Promise<boolean> {
  return servicePrintExportService.printDocument({
    source: services,
    page: (services) => servicesPage(services, title, options),
    empty: 'No services to print',
    failure: 'Failed to print services table',
    showToast: options.showToast,
  });
}

function servicesPage(
  services: readonly Service[],
  title: string,
  options: PrintExportOptions & MoneyOptions,
) {
  const money = moneyWriter(options);
  const value = sumMoney(services, (service) => service.price);
  return documentPage({
    title,
    orientation: options.orientation ?? 'portrait',
    business: options,
    contact: contactLines(options),
    meta: [generatedLine(), reportIdLine('SRV-')],
    body: [
      heading(title),
      cards([
        { label: 'Total Services', value: services.length },
        { label: 'Total Value', value: money(value) },
        { label: 'Average Price', value: money(value / services.length) },
      ]),
      table({
        rows: services,
        columns: [
          { head: 'Service Name', cell: (service) => service.name },
          { head: 'Description', cell: (service) => service.description },
          { head: 'Price', cell: (service) => money(service.price), align: 'right', bold: true },
          { head: 'Duration', cell: (service) => `${service.duration} min`, align: 'center' },
          { head: 'Categories', cell: (service) => service.categories.join(', ') },
        ],
      }),
    ],
    footer: 'Powered by Duroredo Rirez',
  });
}

export function exportServicesToCSV(
  services: readonly Service[] | null | undefined,
  options: CsvOptions = {},
): Promise<boolean> {
  return servicePrintExportService.exportDocument({
    source: services,
    rows: (services) =>
      services.map((service) => ({
        'Service ID': service.id || 'N/A',
        'Service Name': service.name,
        Description: service.description,
        Price: service.price,
        'Duration (min)': service.duration,
        Categories: service.categories.join(', '),
        'Created At': formatDate(service.createdAt),
      })),
    filename: options.filename || 'services_export',
    empty: 'No services to export',
    failure: 'Failed to export services',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
