import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTask } from '@/hooks/data/useTask';
import { useTheme } from '@/hooks/ui/useTheme';
import { failureText } from '@/utils/failures/failures';
import { Button } from '../Button';
import { Icon, type IconName } from '../Icon';
import { showToast } from '../overlay/overlays';
import { Text } from '../Text';
import { ModalLayer } from './ModalLayer';

interface ConfirmDialogProps {
  title: string;
  icon: IconName;
  confirmText: string;
  accent?: 'primary' | 'success' | 'danger';
  /** Does what the dialog asks about. When it fails, the dialog says why and stays. */
  onConfirm: () => Promise<unknown>;
  /** What the user reads of a failure that has no message of its own. */
  fallback: string;
  onClose: () => void;
  /** What is asked, what it is about, and what has to be filled in for it. */
  children: ReactNode;
}

/**
 * A question that shows what it is about and does the work itself. For a plain yes or no there is `confirm`. Mount it
 * only while it is open.
 */
export function ConfirmDialog(props: ConfirmDialogProps) {
  const { title, icon, confirmText, accent = 'primary', onConfirm, fallback, onClose, children } = props;
  const { colors } = useTheme();
  const { isBusy, run } = useTask((reason) => showToast(failureText(reason, fallback), 'error'));
  return (
    <ModalLayer label={title} onClose={onClose} isBusy={isBusy} style={styles.centered}>
      <View style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
        <View style={[styles.bubble, { backgroundColor: `${colors[accent]}20` }]}>
          <Icon name={icon} size={32} color={colors[accent]} />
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
        </ScrollView>
        <View style={styles.actions}>
          <Button kind="outline" title="Cancel" onPress={onClose} disabled={isBusy} style={styles.action} />
          <Button
            title={confirmText}
            fill={colors[accent]}
            onPress={() => run(onConfirm)}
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
  bubble: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 64,
    height: 64,
    borderRadius: 32,
  },
  title: { textAlign: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 8 },
  actions: { flexDirection: 'row', gap: 12, marginTop: 8 },
  action: { flex: 1, paddingHorizontal: 12 },
});
