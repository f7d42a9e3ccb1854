import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import type { Attempts } from '@/hooks/data/forms/attempts';
import { useLastWord } from '@/hooks/data/forms/useLastWord';
import { useTask } from '@/hooks/data/forms/useTask';
import { showToast } from '@/stores/core/overlays';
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
  /** The id of the record that it is about: after a doubt, the next such question about it asks first. */
  subject: Identifier;
  /** Asks why. Until there is an answer nothing can be confirmed, unless it is optional. */
  reason?: { label: string; placeholder?: string; isOptional?: boolean };
  /** Something among the children is still missing. */
  disabled?: boolean;
  /**
   * Does what the dialog asks about. When it is refused, the dialog says why and stays. When it may have gone through,
   * the dialog goes, since it covers what is to be checked.
   */
  onConfirm: (reason: string) => Promise<unknown>;
  /** What the user reads of a failure that has no message of its own. */
  fallback: string;
  /** Puts the service's words of a refusal into fuller ones. */
  refusalText?: (message: string) => string;
  /** Tells of a doubt in another way than by a toast. */
  tellFailure?: (message: string) => void;
  onClose: () => void;
  /** What is asked, what it is about, and what has to be filled in for it. */
  children?: ReactNode;
}

const toastError = (message: string) => showToast(message, 'error');

const doubts = new Map<string, Attempts>();
onSessionEnd(() => doubts.clear());

/**
 * A question that shows what it is about and does the work itself. For a plain yes or no there is `confirm`. Mount it
 * only while it is open.
 */
export function ConfirmDialog(props: ConfirmDialogProps) {
  const { title, subject, icon, confirmText, accent, onConfirm, fallback, onClose, children } = props;
  const { cancelText = 'Cancel', reason, disabled, refusalText, tellFailure = toastError } = props;
  const [typed, setTyped] = useState('');
  const lacksReason = reason && !reason.isOptional && typed.trim() === '';
  const [refusal, setRefusal] = useState('');
  const { isBusy, run } = useTask((failure) => {
    const message = failureText(failure, fallback);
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
        others={[{ title: cancelText, onPress: onClose, disabled: isBusy }]}
        confirm={{
          title: confirmText,
          onPress: handleConfirm,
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
        {refusal !== '' && <AlertText text={refusal} preset="bodySmall" style={styles.refusal} />}
      </DialogCard>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({ refusal: { textAlign: 'center' } });
