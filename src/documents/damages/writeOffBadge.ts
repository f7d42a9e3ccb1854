import { awaitsResupply, isPromo, type WriteOff } from '@/domain/damages/writeOff';

/** The badge of a record, on screen and on paper. */
export function writeOffBadge(record: WriteOff) {
  if (isPromo(record)) return { label: 'PROMO', color: '#d97706', background: '#fef3c7' } as const;
  const label = record.status || 'N/A';
  return awaitsResupply(record)
    ? ({ label, color: '#dc2626', background: '#fee2e2' } as const)
    : ({ label, color: '#16a34a', background: '#dcfce7' } as const);
}
