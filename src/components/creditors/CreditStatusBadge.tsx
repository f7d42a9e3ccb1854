import { Badge } from '@/components/ui/Badge';
import { creditStatusColors } from '@/documents/creditors/creditFrame';

export function CreditStatusBadge({ status }: { status: string }) {
  const { bg, color } = creditStatusColors(status);
  return <Badge label={status || 'Unknown'} color={color} background={bg} isCapitalized />;
}
