import { Badge, type BadgeProps } from '@/components/ui/Badge';
import type { CustomerHistoryRecord } from '@/domain/customers/customerHistory';
import { BADGES } from '@/utils/documents/documentStyles';
import { getPaymentTypeBadgeStyle, mapPaymentType } from '@/utils/documents/paymentTypes';

const STATUS_COLORS = new Map([
  ['paid', BADGES.green],
  ['credit', BADGES.amber],
  ['pending', BADGES.red],
  ['partial', BADGES.blue],
]);

const getStatusColors = (status: string) => STATUS_COLORS.get(status.toLowerCase()) ?? BADGES.grey;

const SOURCES = {
  sale: { label: 'Sale', color: 'primary' },
  service: { label: 'Service', color: 'warning' },
  manual: { label: 'Manual', color: 'danger' },
} satisfies Record<string, BadgeProps>;

export const getSourceTypeBadge = (sourceType: CustomerHistoryRecord['sourceType']) => SOURCES[sourceType];

export function SourceBadge({ record }: { record: CustomerHistoryRecord }) {
  const { label, color } = getSourceTypeBadge(record.sourceType);
  return <Badge label={label.toUpperCase()} color={color} />;
}

export function StatusBadge({ status }: { status: string }) {
  const { bg, color } = getStatusColors(status);
  return <Badge label={status || 'N/A'} color={color} background={bg} isCapitalized />;
}

export function PaymentBadge({ paymentType }: { paymentType: string }) {
  const { bg, color } = getPaymentTypeBadgeStyle(paymentType);
  const label = paymentType === 'manual' ? 'Manual Adjustment' : mapPaymentType(paymentType);
  return <Badge label={label} color={color} background={bg} />;
}
