import { StyleSheet, View } from 'react-native';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { Grid } from '@/components/ui/cards/Grid';
import { DetailsLayout, DetailsSection } from '@/components/ui/details/DetailsSection';
import { FailureView } from '@/components/ui/screen/NetworkError';
import { ScrollingContent } from '@/components/ui/screen/ScrollingContent';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';
import { owedText, type SupplierSummary } from '@/domain/suppliers/supplierSummary';
import { useBranchName } from '@/hooks/session/useBranchName';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { SupplierDetail } from '@/hooks/suppliers/useSupplierDetail';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { exceeds } from '@/utils/values/money';

interface SupplierFactsProps {
  supplier: Supplier;
  detail: Pick<SupplierDetail, 'summary' | 'counts'>;
  onRefresh: () => Promise<unknown>;
}

/** A supplier's contact data and overall figures. */
export function SupplierFacts({ supplier, detail: { summary, counts }, onRefresh }: SupplierFactsProps) {
  const { data, failure, isLoading } = summary;
  const branch = useBranchName(supplier.subLocationId);
  return (
    <ScrollingContent onRefresh={onRefresh}>
      <DetailsLayout>
        <DetailsSection
          title="Supplier Information"
          isWhole
          rows={[
            { label: 'Business Name', value: supplier.businessName },
            { label: 'Contact Person', value: fullNameOf(supplier) },
            { label: 'Phone', value: supplier.phone || 'N/A' },
            { label: 'Email', value: supplier.email || 'N/A' },
            { label: 'Address', value: supplier.address || 'N/A' },
            { label: 'Location', value: branch },
          ]}
        />
      </DetailsLayout>
      {failure && !data ? (
        <FailureView {...failure} onRetry={onRefresh} isLoading={isLoading} />
      ) : (
        <Figures summary={data} counts={counts} />
      )}
    </ScrollingContent>
  );
}

function Figures({ summary, counts }: { summary?: SupplierSummary; counts: SupplierDetail['counts'] }) {
  const { formatCurrency } = useCurrency();
  const isWide = useWideWindow();
  const supplies = summary?.totalSupplies ?? counts.supplies;
  const returns = summary?.totalReturns ?? counts.returns;
  const net = (
    <FigureCard
      title="Net Amount"
      icon="wallet-outline"
      color={summary && exceeds(0, summary.netAmount) ? 'danger' : 'success'}
      value={summary && formatCurrency(summary.netAmount)}
      note={summary && owedText(summary, formatCurrency)}
    />
  );
  return (
    <View style={styles.figures}>
      <Grid columns={2} wideColumns={3}>
        <FigureCard
          title="Total Supplies"
          icon="cube-outline"
          value={supplies?.toString()}
          note={summary && formatCurrency(summary.totalSupplyAmount)}
        />
        <FigureCard
          title="Total Returns"
          icon="return-down-back-outline"
          color="danger"
          value={returns?.toString()}
          note={summary && formatCurrency(summary.totalReturnAmount)}
        />
        {isWide && net}
      </Grid>
      {!isWide && net}
    </View>
  );
}

const styles = StyleSheet.create({ figures: { gap: 12 } });
