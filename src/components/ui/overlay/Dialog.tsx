import { useEffect } from 'react';
import { BackHandler, Modal, Platform, Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/useTheme';
import { Button } from '../Button';
import { Text } from '../Text';
import type { DialogItem } from './overlays';

/**
 * A question or message over everything else. A browser gets a modal layer, which holds the focus and hears Escape.
 * A phone gets a plain view in the layer that is already open, since iOS can't open one modal layer while another is up.
 */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const dismiss = () => dialog.answer(false);

  useEffect(() => {
    if (Platform.OS === 'web') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      dialog.answer(false);
      return true;
    });
    return () => subscription.remove();
  }, [dialog]);

  if (Platform.OS !== 'web') return <DialogCard dialog={dialog} />;
  return (
    <Modal transparent animationType="fade" onRequestClose={dismiss}>
      <DialogCard dialog={dialog} />
    </Modal>
  );
}

function DialogCard({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, isDestructive, answer } = dialog;
  const { colors } = useTheme();
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.backdrop, { backgroundColor: colors.overlay }]}
      accessibilityViewIsModal
    >
      <Pressable style={StyleSheet.absoluteFill} onPress={() => answer(false)} tabIndex={-1} aria-hidden />
      <View
        role={Platform.OS === 'web' ? undefined : 'alertdialog'}
        accessibilityLabel={title}
        style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}
      >
        <Text preset="h3" role="heading">
          {title}
        </Text>
        {message ? <Text style={styles.message}>{message}</Text> : null}
        <View style={styles.actions}>
          {cancelText ? (
            <Button kind="outline" title={cancelText} onPress={() => answer(false)} style={styles.action} />
          ) : null}
          <Button
            kind={isDestructive ? 'danger' : 'primary'}
            title={confirmText}
            onPress={() => answer(true)}
            style={styles.action}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: { width: '100%', maxWidth: 400, borderRadius: 16, borderWidth: 1, padding: 24, gap: 8 },
  message: { lineHeight: 22 },
  actions: { flexDirection: 'row', gap: 12, marginTop: 16 },
  action: { flex: 1 },
});
