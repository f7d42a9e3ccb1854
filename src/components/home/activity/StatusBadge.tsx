import { Badge } from '@/components/ui/Badge';
import type { Accent } from '@/theme/accents';

const COLORS: Record<string, Accent> = {
  paid: 'success',
  completed: 'success',
  pending: 'warning',
  'pending payment': 'warning',
};

/** The status of a sale or service, in its colour. */
export function StatusBadge({ status }: { status: string }) {
  return <Badge label={status} color={COLORS[status.toLowerCase()]} isCapitalized />;
}
