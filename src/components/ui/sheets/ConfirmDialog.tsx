import { type ReactNode, useState } from 'react';
import { useTask } from '@/hooks/data/forms/useTask';
import { showToast } from '@/stores/core/overlays';
import type { IconName } from '@/theme/icons';
import { failureText } from '@/utils/failures/failures';
import { TextField } from '../fields/TextField';
import { type DialogAccent, DialogCard } from '../overlay/DialogCard';
import { ModalLayer } from './ModalLayer';

interface ConfirmDialogProps {
  title: string;
  icon: IconName;
  confirmText: string;
  cancelText?: string;
  accent?: DialogAccent;
  /** Asks why. Until there is an answer nothing can be confirmed, unless it is optional. */
  reason?: { label: string; placeholder?: string; isOptional?: boolean };
  /** Something among the children is still missing. */
  disabled?: boolean;
  /** Does what the dialog asks about. When it fails, the dialog says why and stays. */
  onConfirm: (reason: string) => Promise<unknown>;
  /** What the user reads of a failure that has no message of its own. */
  fallback: string;
  /** Tells of a failure in another way than by a toast. */
  tellFailure?: (message: string) => void;
  onClose: () => void;
  /** What is asked, what it is about, and what has to be filled in for it. */
  children?: ReactNode;
}

const toastError = (message: string) => showToast(message, 'error');

/**
 * A question that shows what it is about and does the work itself. For a plain yes or no there is `confirm`. Mount it
 * only while it is open.
 */
export function ConfirmDialog(props: ConfirmDialogProps) {
  const { title, icon, confirmText, accent, onConfirm, fallback, onClose, children } = props;
  const { cancelText = 'Cancel', reason, disabled, tellFailure = toastError } = props;
  const [typed, setTyped] = useState('');
  const lacksReason = reason && !reason.isOptional && typed.trim() === '';
  const { isBusy, run } = useTask((failure) => tellFailure(failureText(failure, fallback)));
  return (
    <ModalLayer label={title} onClose={onClose} isBusy={isBusy} isFirm={Boolean(reason)} isQuestion>
      <DialogCard
        title={title}
        icon={icon}
        accent={accent}
        others={[{ title: cancelText, onPress: onClose, disabled: isBusy }]}
        confirm={{
          title: confirmText,
          onPress: () => run(() => onConfirm(typed.trim())),
          disabled: disabled || lacksReason,
          isBusy,
          accent: lacksReason ? 'medium' : undefined,
        }}
      >
        {children}
        {reason && (
          <TextField
            label={reason.label}
            placeholder={reason.placeholder}
            value={typed}
            onChange={setTyped}
            readOnly={isBusy}
            multiline
            returnKeyType="done"
            submitBehavior="blurAndSubmit"
          />
        )}
      </DialogCard>
    </ModalLayer>
  );
}
