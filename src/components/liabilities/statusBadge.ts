const PAID = { label: 'Paid', icon: 'checkmark-circle', color: '#10b981' } as const;
const PARTIAL = { label: 'Partial', icon: 'time', color: '#f59e0b' } as const;
const UNPAID = { label: 'Unpaid', icon: 'alert-circle', color: '#ef4444' } as const;

export function statusBadge(status: string) {
  if (status === 'paid') return PAID;
  return status === 'partially_paid' ? PARTIAL : UNPAID;
}
