import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTask } from '@/hooks/data/forms/useTask';
import { useTheme } from '@/hooks/ui/useTheme';
import { showToast } from '@/stores/core/overlays';
import type { IconName } from '@/theme/icons';
import { failureText } from '@/utils/failures/failures';
import { Button } from '../Button';
import { IconBubble } from '../cards/IconBubble';
import { TextField } from '../fields/TextField';
import { Text } from '../Text';
import { ModalLayer } from './ModalLayer';

interface ConfirmDialogProps {
  title: string;
  icon: IconName;
  confirmText: string;
  cancelText?: string;
  accent?: 'primary' | 'success' | 'warning' | 'danger';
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
  const { title, icon, confirmText, accent = 'primary', onConfirm, fallback, onClose, children } = props;
  const { cancelText = 'Cancel', reason, disabled, tellFailure = toastError } = props;
  const { colors } = useTheme();
  const [typed, setTyped] = useState('');
  const lacksReason = reason && !reason.isOptional && typed.trim() === '';
  const { isBusy, run } = useTask((failure) => tellFailure(failureText(failure, fallback)));
  return (
    <ModalLayer
      label={title}
      onClose={onClose}
      isBusy={isBusy}
      isFirm={Boolean(reason)}
      style={styles.centered}
    >
      <View style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
        <View style={styles.bubble}>
          <IconBubble icon={icon} color={accent} size={64} />
        </View>
        <Text preset="h3" role="heading" style={styles.title}>
          {title}
        </Text>
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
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
        </ScrollView>
        <View style={styles.actions}>
          <Button
            kind="outline"
            title={cancelText}
            onPress={onClose}
            disabled={isBusy}
            style={styles.action}
          />
          <Button
            title={confirmText}
            accent={lacksReason ? 'medium' : accent}
            disabled={disabled || lacksReason}
            onPress={() => run(() => onConfirm(typed.trim()))}
            isBusy={isBusy}
            style={styles.action}
          />
        </View>
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: {
    width: '100%',
    maxWidth: 400,
    maxHeight: '100%',
    borderRadius: 16,
    borderWidth: 1,
    padding: 24,
    gap: 12,
  },
  bubble: { alignSelf: 'center' },
  title: { textAlign: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12 },
  actions: { flexDirection: 'row', gap: 12, marginTop: 8 },
  action: { flex: 1, paddingHorizontal: 12 },
});
