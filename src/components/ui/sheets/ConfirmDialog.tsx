import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import type { Attempts } from '@/hooks/data/forms/attempts';
import { useLastWord } from '@/hooks/data/forms/useLastWord';
import { useTask } from '@/hooks/data/forms/useTask';
import { showToast } from '@/stores/ui/overlays';
import type { IconName } from '@/theme/icons';
import { failureText, MAYBE_DONE_TEXT, outcomeOf } from '@/utils/failures/failures';
import { onSessionEnd } from '@/utils/sessionScope';
import { AlertText } from '../AlertText';
import { TextField } from '../fields/TextField';
import { type DialogAccent, DialogCard } from '../overlay/DialogCard';
import { ModalLayer } from './ModalLayer';

interface ConfirmDialogProps {
  title: string;
  icon: IconName;
  confirmText: string;
  cancelText?: string;
  accent?: DialogAccent;
  /** The record's id: after a doubt, the next dialog for the same record asks for confirmation first. */
  subject: Identifier;
  /** Adds a field for the reason, which is required. */
  reason?: { label: string; placeholder?: string };
  /** Something in the children is still missing. */
  disabled?: boolean;
  /**
   * Does the work. If it is rejected, the dialog stays and shows the reason. If it may have gone through, the
   * dialog closes, since it covers what the user has to check.
   */
  onConfirm: (reason: string) => Promise<unknown>;
  /** Extends the service's message for a rejection. */
  refusalText?: (message: string) => string;
  /** Replaces the toast after a change that may have gone through. */
  tellFailure?: (message: string) => void;
  onClose: () => void;
  /** The question, the record's details, and fields to fill in. */
  children?: ReactNode;
}

const toastError = (message: string) => showToast(message, 'error');

const doubts = new Map<string, Attempts>();
onSessionEnd(() => doubts.clear());

/**
 * A confirmation that shows details and does the work itself. For a simple yes or no use `confirm`. Only
 * mount it while it is open.
 */
export function ConfirmDialog(props: ConfirmDialogProps) {
  const { title, subject, icon, confirmText, accent, onConfirm, onClose, children } = props;
  const { cancelText = 'Cancel', reason, disabled, refusalText, tellFailure = toastError } = props;
  const [typed, setTyped] = useState('');
  const lacksReason = reason && typed.trim() === '';
  const [refusal, setRefusal] = useState('');
  const { isBusy, run } = useTask((failure) => {
    const message = failureText(failure);
    if (outcomeOf(failure) !== 'unknown') return setRefusal(refusalText?.(message) ?? message);
    onClose();
    tellFailure(message);
  }, doubts);

  useLastWord(() => isBusy && MAYBE_DONE_TEXT);

  function handleConfirm() {
    setRefusal('');
    run(() => onConfirm(typed.trim()), `${title} ${subject}`);
  }

  return (
    <ModalLayer label={title} onClose={onClose} isBusy={isBusy} isFirm={Boolean(reason)} isQuestion>
      <DialogCard
        title={title}
        icon={icon}
        accent={accent}
        answers={[
          { title: cancelText, onPress: onClose, disabled: isBusy },
          {
            title: confirmText,
            onPress: handleConfirm,
            disabled: disabled || lacksReason,
            isBusy,
            isColoured: true,
            accent: lacksReason ? 'medium' : undefined,
          },
        ]}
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
        {refusal !== '' && <AlertText text={refusal} preset="bodySmall" style={styles.refusal} />}
      </DialogCard>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({ refusal: { textAlign: 'center' } });
