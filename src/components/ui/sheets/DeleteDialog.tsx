import type { ComponentProps } from 'react';
import { DialogText } from '../overlay/DialogCard';
import { ConfirmDialog } from './ConfirmDialog';

type Passed = 'title' | 'subject' | 'onConfirm' | 'fallback' | 'tellFailure' | 'onClose';

/** Asks before a record is deleted for good, by its name. Mount it only while it is open. */
export function DeleteDialog({
  name,
  ...dialog
}: { name: string } & Pick<ComponentProps<typeof ConfirmDialog>, Passed>) {
  return (
    <ConfirmDialog icon="trash-outline" accent="danger" confirmText="Delete" {...dialog}>
      <DialogText>{`Are you sure you want to delete "${name}"? This action cannot be undone.`}</DialogText>
    </ConfirmDialog>
  );
}
