import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { Grid } from '@/components/ui/cards/Grid';
import { DetailsLayout, DetailsSection } from '@/components/ui/details/DetailsSection';
import { FailureView } from '@/components/ui/screen/NetworkError';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';
import { netAmountSide, type SupplierSummary } from '@/domain/suppliers/supplierSummary';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { SupplierDetail } from '@/hooks/suppliers/useSupplierDetail';
import { useWideWindow } from '@/hooks/ui/useWideWindow';

interface SupplierFactsProps {
  supplier: Supplier;
  summary: SupplierDetail['summary'];
  onRefresh: () => void;
}

/** How a supplier is reached, and its figures of all time. */
export function SupplierFacts({
  supplier,
  summary: { data, failure, isLoading },
  onRefresh,
}: SupplierFactsProps) {
  return (
    <ScrollView
      contentContainerStyle={styles.content}
      refreshControl={<RefreshControl refreshing={isLoading && data !== undefined} onRefresh={onRefresh} />}
    >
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
            { label: 'Location', value: supplier.subLocationId },
          ]}
        />
      </DetailsLayout>
      {failure && !data ? (
        <FailureView {...failure} onRetry={onRefresh} isLoading={isLoading} />
      ) : (
        <Figures summary={data} />
      )}
    </ScrollView>
  );
}

function Figures({ summary }: { summary?: SupplierSummary }) {
  const { formatCurrency } = useCurrency();
  const isWide = useWideWindow();
  const side = summary && netAmountSide(summary);
  const net = (
    <FigureCard
      title="Net Amount"
      icon="wallet-outline"
      color={side?.isOwed === false ? 'danger' : 'success'}
      value={summary && formatCurrency(summary.netAmount)}
      note={side?.label}
    />
  );
  return (
    <View style={styles.figures}>
      <Grid columns={2} wideColumns={3}>
        <FigureCard
          title="Total Supplies"
          icon="cube-outline"
          value={summary && String(summary.totalSupplies)}
          note={summary && formatCurrency(summary.totalSupplyAmount)}
        />
        <FigureCard
          title="Total Returns"
          icon="return-down-back-outline"
          color="danger"
          value={summary && String(summary.totalReturns)}
          note={summary && formatCurrency(summary.totalReturnAmount)}
        />
        {isWide && net}
      </Grid>
      {!isWide && net}
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: 16, padding: 16 }, figures: { gap: 12 } });
