import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { Grid } from '@/components/ui/cards/Grid';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { Text } from '@/components/ui/Text';
import type { InventoryReportItem } from '@/domain/inventory/inventoryReport';
import type { PeriodFigures } from '@/domain/inventory/periodFigures';
import { profitFigures, profitInsight, stockHealth } from '@/domain/inventory/stockFigures';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { percentText } from '@/utils/values/numbers';
import { Figures, Insight } from './figureCards';
import { movementFigures, narrowFigures, wideProfitFigures, wideStockFigures } from './figureLists';

interface HistoryFiguresProps {
  product: InventoryReportItem;
  /** Undefined until all of the period's movements are loaded. */
  period: PeriodFigures | undefined;
  isLoading: boolean;
  showsProfit: boolean;
}

const HEALTH_COLORS = { critical: 'danger', warning: 'warning', good: 'success', normal: 'primary' } as const;
const TREND_COLORS = {
  positive: 'success',
  negative: 'danger',
  info: 'primary',
  neutral: 'primary',
} as const;

/** The figures above a product's movements. */
export function HistoryFigures({ product, period, isLoading, showsProfit }: HistoryFiguresProps) {
  const isWide = useWideWindow();
  const { formatCurrency: money } = useCurrency();
  const health = stockHealth(product);
  const profit = profitFigures(product);

  const healthCard = <Insight title="Stock Health" {...health} color={HEALTH_COLORS[health.type]} />;
  const periodCard = period && (
    <Insight title="Period Analysis" {...period.analysis} color={TREND_COLORS[period.analysis.type]} />
  );

  if (isWide) {
    return (
      <View style={styles.parts}>
        <Grid columns={2}>
          {healthCard}
          {periodCard}
        </Grid>
        <Figures figures={wideStockFigures(product, money)} />
        {showsProfit && (
          <>
            <Text preset="button" role="heading">
              Profit Analysis
            </Text>
            <Figures figures={wideProfitFigures(product, period, isLoading, money)} />
          </>
        )}
        {period && (
          <Figures
            figures={[
              ...movementFigures(product, period),
              { label: 'Transactions', value: String(period.totalTransactions) },
            ]}
          />
        )}
      </View>
    );
  }

  return (
    <View style={styles.parts}>
      {healthCard}
      {showsProfit && (
        <Insight title="Profit Analysis" icon="cash" color="primary" text={profitInsight(profit)}>
          <Text
            preset="bodySmall"
            color="success"
          >{`Retail: ${money(profit.retailProfit)} (${percentText(profit.retailMargin)})`}</Text>
          {profit.hasWholesalePrice && (
            <Text
              preset="bodySmall"
              color="primary"
            >{`Wholesale: ${money(profit.wholesaleProfit)} (${percentText(profit.wholesaleMargin)})`}</Text>
          )}
        </Insight>
      )}
      {periodCard}
      <Figures figures={narrowFigures(product, period, showsProfit, money)} columns={2} />
      {period && (
        <Card>
          <DetailsRows
            isCompact
            rows={[
              { label: 'Transactions', value: period.totalTransactions },
              ...movementFigures(product, period),
              { label: 'Incoming Value', value: money(period.totalIncomingValue) },
              { label: 'Outgoing Value', value: money(period.totalOutgoingValue) },
            ]}
          />
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ parts: { gap: 8 } });
