import { StyleSheet, View } from 'react-native';
import { HistoryCard, HistoryList } from '@/components/shared/registers/HistoryList';
import { Badge } from '@/components/ui/Badge';
import { Button } from '@/components/ui/Button';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import type { Asset } from '@/domain/assets/asset';
import { asAdjustment, type ContributionEntry } from '@/domain/assets/contributions';
import { useAssetPrintExport } from '@/hooks/assets/useAssetPrintExport';
import { useContributions } from '@/hooks/assets/useAssets';
import { useListNotice } from '@/hooks/data/lists/useListNotice';
import { type Readable, sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { formatDateAndTime } from '@/utils/values/dates';
import { type DateRange, getCurrentMonthRange, isSameRange, periodText } from '@/utils/values/periods';
import { printedRecords } from './AssetHistoryTable';

const STATUSES = {
  completed: { label: 'Completed', color: '#10b981', icon: 'checkmark-circle' },
  failed: { label: 'Failed', color: '#ef4444', icon: 'alert-circle' },
} as const;

/** An asset's successful and failed contributions. Only mount it while it is open. */
export function ContributionHistoryModal({ asset, onClose }: { asset: Asset; onClose: () => void }) {
  const list = useContributions(asset);
  const announce = useListNotice(list);
  const { formatCurrency, ...letterhead } = useLetterhead();
  const { printAssetHistory } = useAssetPrintExport();
  const title = `Contribution History - ${asset.name}`;
  const thisMonth = useCurrentPeriod(getCurrentMonthRange);
  const isFiltered = !isSameRange(list.filters, thisMonth);

  function ask(period: Partial<DateRange>, ...notice: Parameters<typeof announce>) {
    announce(...notice);
    list.clearSelection();
    list.open({ filters: period });
  }
  const onReset = () => ask(thisMonth, 'Filters reset to current month');

  const handlePrint = (entries: Readable<ContributionEntry>) =>
    sendList(
      entries,
      { form: 'paper', success: printedRecords, failure: 'Failed to print contribution history' },
      (entries, options) => {
        const page = { ...letterhead, ...list.filters, ...options, lacksValues: true };
        return printAssetHistory(title, entries.map(asAdjustment), formatCurrency, page);
      },
    );

  return (
    <DetailsSheet title={title} isFixed onClose={onClose}>
      <HistoryList
        list={list}
        noun="contributions"
        nameOf={({ contribution_amount, contribution_date }) =>
          `${formatCurrency(contribution_amount)}, ${formatDateAndTime(contribution_date)}`
        }
        head={
          isFiltered && (
            <>
              <InfoBox icon="calendar-outline" text={`Date range: ${periodText(list.filters)}`} />
              <Button kind="link" title="Clear" onPress={onReset} />
            </>
          )
        }
        emptyText="No contribution history found"
        panel={{
          title: 'Filter Contributions',
          filters: list.filters,
          initial: thisMonth,
          onApply: (period) => ask(period, 'Filters applied', 'success'),
          onReset,
        }}
        card={(entry, number) => (
          <HistoryCard badge={<Badge {...STATUSES[entry.status]} />} corner={`#${number}`}>
            <DetailsRows
              isCompact
              rows={[
                { label: 'Date:', value: formatDateAndTime(entry.contribution_date) || 'Invalid Date' },
                { label: 'Amount:', value: formatCurrency(entry.contribution_amount), color: 'success' },
                { label: 'Reference:', value: entry.transaction_reference },
                { label: 'Processed By:', value: entry.performedBy },
                { label: 'Description:', value: entry.description },
              ]}
            />
            {entry.error_message !== '' && (
              <View style={styles.failure}>
                <InfoBox icon="alert-circle" color="danger" text={entry.error_message} />
              </View>
            )}
          </HistoryCard>
        )}
        onPrint={handlePrint}
      />
    </DetailsSheet>
  );
}

const styles = StyleSheet.create({ failure: { marginTop: 8 } });
