import { awaitsResupply, type DamageRecord } from '@/domain/damages/writeOff';
import type { ViewAllProps } from '@/hooks/ui/useViewAll';
import { WriteOffDetails } from './WriteOffDetails';

interface DamageDetailsModalProps extends ViewAllProps {
  /** Nothing is rendered without one. */
  damage: DamageRecord | null;
  visible?: boolean;
  /** Marks the record as re-supplied, and shows the result. Without it, there is no button. */
  onUpdateStatus?: (damage: DamageRecord) => Promise<void>;
  /** A re-supply started elsewhere is in progress. */
  isUpdating?: boolean;
}

export function DamageDetailsModal(props: DamageDetailsModalProps) {
  const { damage, visible = true, onUpdateStatus, isUpdating, ...opener } = props;
  if (!damage || !visible) return null;
  return (
    <WriteOffDetails
      {...opener}
      record={damage}
      reference={damage.id}
      rows={[
        { label: 'Supplier:', value: damage.suppliedBy },
        { label: 'Reason:', value: damage.description || 'N/A' },
      ]}
      action={
        awaitsResupply(damage) &&
        onUpdateStatus && {
          icon: 'refresh',
          label: 'Mark as Resupplied',
          color: 'success',
          disabled: isUpdating,
          onPress: () => onUpdateStatus(damage),
        }
      }
    />
  );
}
