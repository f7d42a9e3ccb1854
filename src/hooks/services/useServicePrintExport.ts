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

/** The print and export operations for services. Each returns whether it succeeded. */
export function useServicePrintExport() {
  return operations;
}
