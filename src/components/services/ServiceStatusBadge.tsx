import { Badge, type BadgeProps } from '@/components/ui/Badge';

type Colors = Pick<BadgeProps, 'color' | 'background'>;

const COLORS: Record<'list' | 'details', Record<string, Colors>> = {
  list: {
    paid: { color: '#16a34a', background: '#dcfce7' },
    'pending payment': { color: '#d97706', background: '#fef3c7' },
    credit: { color: '#1d4ed8', background: '#dbeafe' },
    other: { color: '#6b7280', background: '#f3f4f6' },
  },
  details: {
    paid: { color: '#065f46', background: '#d1fae5' },
    'pending payment': { color: '#b45309', background: '#fef3c7' },
    credit: { color: '#1e40af', background: '#dbeafe' },
    other: { color: '#374151', background: '#f3f4f6' },
  },
};

export function ServiceStatusBadge({ status, place }: { status: string; place: keyof typeof COLORS }) {
  return <Badge label={status} {...(COLORS[place][status] ?? COLORS[place].other)} />;
}
