import { useState } from 'react';
import type { RowAction } from '@/components/ui/list/RowActions';
import { awaitsResupply, type DamageRecord } from '@/domain/damages/writeOff';
import { useDamageList, useDamages } from '@/hooks/damages/useWriteOffs';
import { useTask } from '@/hooks/data/forms/useTask';
import { showFailure, showToast } from '@/stores/ui/overlays';
import { DamageDetailsModal } from '../details/DamageDetailsModal';
import { WriteOffScreen } from './WriteOffScreen';

export function DamagesScreen() {
  const list = useDamageList();
  const { getDamageById, markResupplied } = useDamages();
  // The cards and the details share a task, so that a doubt about a record applies to both.
  const task = useTask(showFailure);
  const [sentId, setSentId] = useState('');
  const [resuppliedIds, setResuppliedIds] = useState<string[]>([]);

  /** Shows confirmed changes at once, even on records that were loaded before. */
  const upToDate = (damage: DamageRecord, ids = resuppliedIds) =>
    ids.includes(damage.id) ? { ...damage, status: 'resupplied' } : damage;

  const resupply = (damage: DamageRecord) =>
    task.run(async () => {
      setSentId(damage.id);
      await markResupplied(damage);
      setResuppliedIds((ids) => [...ids, damage.id]);
      list.changeRows((rows) => rows.map((row) => upToDate(row, [damage.id])));
      showToast('Damage record marked as resupplied');
    }, damage.id);

  const resupplyAction = (damage: DamageRecord): RowAction => ({
    icon: 'refresh',
    label: 'Resupply',
    color: 'success',
    onPress: () => resupply(damage),
    disabled: task.isBusy,
    isBusy: task.isBusy && damage.id === sentId,
  });

  return (
    <WriteOffScreen
      kind="damage"
      list={list}
      getById={getDamageById}
      actions={(damage) => (awaitsResupply(damage) ? [resupplyAction(damage)] : [])}
      details={(damage, onClose) => (
        <DamageDetailsModal
          damage={upToDate(damage)}
          onClose={onClose}
          onUpdateStatus={resupply}
          isUpdating={task.isBusy}
        />
      )}
    />
  );
}
