import { exportAssetToCSV, printAssetDetails } from '@/documents/assets/assetDetails';
import { exportAssetHistoryToCSV, printAssetHistory } from '@/documents/assets/assetHistory';

const operations = { printAssetDetails, printAssetHistory, exportAssetToCSV, exportAssetHistoryToCSV };

/** What screens can print and export of assets. Each operation answers whether the document went out. */
export function useAssetPrintExport() {
  return operations;
}
