import { Badge } from '@/components/ui/Badge';
import { directionOf, formatAdjustmentType } from '@/domain/assets/assetHistory';

const LOOKS = {
  rise: { color: '#10b981', icon: 'trending-up' },
  fall: { color: '#ef4444', icon: 'trending-down' },
  neither: { color: '#6b7280', icon: 'swap-horizontal' },
} as const;

export function AdjustmentBadge({ type }: { type: string }) {
  return <Badge label={formatAdjustmentType(type) || 'Unknown'} {...LOOKS[directionOf(type)]} />;
}
