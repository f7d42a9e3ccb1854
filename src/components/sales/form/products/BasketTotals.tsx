import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { saleTotals } from '@/domain/sales/form/salePayment';
import { discountProblem } from '@/domain/shared/checkout';
import type { SaleForm } from '../useSaleForm';

export function BasketTotals({ form: { entries, setting, change } }: { form: SaleForm }) {
  const { tax, formatCurrency } = setting;
  const totals = saleTotals(entries, tax);
  const discountField = (
    <View style={styles.discount}>
      <NumberField
        label="Discount"
        isLabelHidden
        isCompact
        selectTextOnFocus
        maxDecimals={2}
        value={entries.discount}
        error={discountProblem(totals, formatCurrency)}
        onChange={(discount) => change({ discount })}
      />
    </View>
  );
  return (
    <Card>
      <DetailsRows
        isCompact
        rows={[
          { label: 'Subtotal:', value: formatCurrency(totals.subtotal) },
          entries.applyTax && { label: `Tax (${tax.percent}%):`, value: formatCurrency(totals.tax) },
          { label: 'Discount:', value: discountField },
          { label: 'Total:', value: formatCurrency(totals.total), isStrong: true },
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ discount: { width: 120 } });
