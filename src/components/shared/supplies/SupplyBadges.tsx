import { Badge } from '@/components/ui/Badge';
import { supplyPaymentColors, supplyStatusColors } from '@/documents/shared/supplyColors';
import { mapPaymentType } from '@/utils/documents/paymentTypes';

/** The status of a supply or a return, as sent by the service unless there is a label. */
export function SupplyStatusBadge({ status, label }: { status: string; label?: string }) {
  const { bg, color } = supplyStatusColors(status);
  return <Badge label={label ?? (status || 'N/A')} color={color} background={bg} isCapitalized />;
}

/** How a supply was paid, or what was requested for a return. */
export function SupplyPaymentBadge({ paymentType, label }: { paymentType: string; label?: string }) {
  const { bg, color } = supplyPaymentColors(paymentType);
  return <Badge label={label ?? mapPaymentType(paymentType)} color={color} background={bg} />;
}
