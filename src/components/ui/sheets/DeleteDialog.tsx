import type { ComponentProps } from 'react';
import { DetailsRows } from '../details/DetailsRows';
import { DialogText } from '../overlay/DialogCard';
import { ConfirmDialog } from './ConfirmDialog';

type Passed = 'title' | 'subject' | 'onConfirm' | 'tellFailure' | 'onClose';

interface DeleteDialogProps extends Pick<ComponentProps<typeof ConfirmDialog>, Passed> {
  name: string;
  warning?: string;
  /** Facts about what is deleted with it. */
  facts?: ComponentProps<typeof DetailsRows>['rows'];
}

/** Asks before a record is deleted permanently, with its name. Only mount it while it is open. */
export function DeleteDialog({ name, warning, facts, ...dialog }: DeleteDialogProps) {
  return (
    <ConfirmDialog icon="trash-outline" accent="danger" confirmText="Delete" {...dialog}>
      <DialogText>{`Are you sure you want to delete "${name}"? This action cannot be undone.`}</DialogText>
      {warning && <DialogText>{warning}</DialogText>}
      {facts && <DetailsRows rows={facts} isCompact />}
    </ConfirmDialog>
  );
}
