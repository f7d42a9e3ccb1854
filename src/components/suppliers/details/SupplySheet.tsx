import { View } from 'react-native';
import { SupplyStatusBadge } from '@/components/shared/supplies/SupplyBadges';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { Text } from '@/components/ui/Text';
import type { Supply } from '@/domain/supplies/supply';
import { listedLines } from '@/domain/supplies/supplyRules';
import { useCurrency } from '@/hooks/session/useCurrency';
import { mapPaymentType } from '@/utils/documents/paymentTypes';
import { formatDateTime } from '@/utils/values/dates';

interface SupplySheetProps {
  supply: Supply;
  onPrint: () => Promise<void>;
  onClose: () => void;
}

/** The details of a supplier's supply, read-only. */
export function SupplySheet({ supply, onPrint, onClose }: SupplySheetProps) {
  const { formatCurrency } = useCurrency();
  const lines = listedLines(supply);
  return (
    <DetailsSheet
      title="Supply Details"
      onClose={onClose}
      actions={[{ icon: 'print-outline', label: 'Print', onPress: onPrint }]}
    >
      <DetailsSection
        title="Transaction Information"
        rows={[
          { label: 'Reference #', value: supply.id || 'N/A' },
          { label: 'Date', value: formatDateTime(supply.timeStamp) },
          {
            label: 'Total Amount',
            value: formatCurrency(supply.totalAmount),
            color: 'primary',
            isStrong: true,
          },
          { label: 'Payment Type', value: mapPaymentType(supply.paymentType) },
          { label: 'Status', value: <SupplyStatusBadge status={supply.status} /> },
        ]}
      />
      <DetailsSection title={`Items Supplied (${lines.length})`}>
        {lines.map((line, index) => (
          <View key={index}>
            <Text>{line.product.name || 'Product'}</Text>
            <Text preset="bodySmall" color="medium">
              {`Qty: ${line.product.quantity} × ${formatCurrency(line.product.costPrice)} = ${formatCurrency(line.lineTotal)}`}
            </Text>
          </View>
        ))}
      </DetailsSection>
    </DetailsSheet>
  );
}
