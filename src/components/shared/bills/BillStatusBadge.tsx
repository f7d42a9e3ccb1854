import { Badge, type BadgeProps } from '@/components/ui/Badge';

type Colors = Pick<BadgeProps, 'color' | 'background'>;

const LISTED = {
  paid: { color: '#16a34a', background: '#dcfce7' },
  'pending payment': { color: '#d97706', background: '#fef3c7' },
  credit: { color: '#1d4ed8', background: '#dbeafe' },
  other: { color: '#6b7280', background: '#f3f4f6' },
} satisfies Record<string, Colors>;

const COLORS: Record<'list' | 'sale' | 'service', Record<string, Colors>> = {
  list: {
    ...LISTED,
    partial: { color: '#7c3aed', background: '#f3e8ff' },
    returned: { color: '#dc2626', background: '#fecaca' },
  },
  sale: { ...LISTED, partial: LISTED['pending payment'] },
  service: {
    paid: { color: '#065f46', background: '#d1fae5' },
    'pending payment': { color: '#b45309', background: '#fef3c7' },
    credit: { color: '#1e40af', background: '#dbeafe' },
    other: { color: '#374151', background: '#f3f4f6' },
  },
};

interface BillStatusBadgeProps {
  status: string;
  /** In a list, or in the details of a sale or a service. */
  place: keyof typeof COLORS;
  /** Replaces the status text. */
  label?: string;
}

export function BillStatusBadge({ status, place, label = status }: BillStatusBadgeProps) {
  return label ? (
    <Badge label={label} isCapitalized {...(COLORS[place][status] ?? COLORS[place].other)} />
  ) : null;
}
