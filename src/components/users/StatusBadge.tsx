import { Badge } from '@/components/ui/Badge';

export function StatusBadge({ isActive }: { isActive?: boolean }) {
  return isActive ? <Badge label="Active" color="success" /> : <Badge label="Inactive" color="danger" />;
}
