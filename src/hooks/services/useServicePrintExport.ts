import {
  exportRenderedServicesToCSV,
  printRenderedServicesTable,
} from '@/documents/services/renderedServices';
import { exportServicesToCSV, printServicesTable } from '@/documents/services/services';

const operations = {
  printServicesTable,
  printRenderedServicesTable,
  exportServicesToCSV,
  exportRenderedServicesToCSV,
};

/** What screens can print and export of services. Each operation answers whether the document went out. */
export function useServicePrintExport() {
  return operations;
}
