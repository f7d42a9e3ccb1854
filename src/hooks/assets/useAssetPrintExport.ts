import { exportAssetToCSV, printAssetDetails } from '@/documents/assets/assetDetails';
import { exportAssetHistoryToCSV, printAssetHistory } from '@/documents/assets/assetHistory';

const operations = { printAssetDetails, printAssetHistory, exportAssetToCSV, exportAssetHistoryToCSV };

/** The print and export operations for assets. Each returns whether it succeeded. */
export function useAssetPrintExport() {
  return operations;
}
