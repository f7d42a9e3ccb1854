import { Badge } from '@/components/ui/Badge';
import { type TransferStatus, transferStatusLabel } from '@/domain/facilities/stockTransfer';
import type { ThemeColors } from '@/theme/themeColors';

const COLORS = new Map<TransferStatus, keyof ThemeColors>([
  ['completed', 'success'],
  ['pending', 'warning'],
  ['cancelled', 'danger'],
]);

export const transferStatusColor = (status: TransferStatus) => COLORS.get(status) ?? 'medium';

export function TransferStatusBadge({ status }: { status: TransferStatus }) {
  return <Badge label={transferStatusLabel(status)} color={transferStatusColor(status)} />;
}
