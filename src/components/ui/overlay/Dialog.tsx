import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { DialogItem } from '@/stores/core/overlays';
import { Button } from '../Button';
import { Icon } from '../Icon';
import { Text } from '../Text';
import { Layer } from './Layer';

/** A question or message over everything else. */
export function Dialog({ dialog }: { dialog: DialogItem }) {
  const { title, message, confirmText, cancelText, otherText, isDestructive, icon, answer } = dialog;
  const { colors } = useTheme();
  // Three buttons have no room beside each other on a phone.
  const action = otherText ? undefined : styles.action;
  return (
    <Layer label={title} onDismiss={() => answer(false)} style={styles.centered}>
      <View
        style={[
          styles.card,
          icon && styles.pictured,
          { backgroundColor: colors.cardBg, borderColor: colors.border },
        ]}
      >
        {icon && <Icon name={icon} size={48} color={colors[isDestructive ? 'danger' : 'primary']} />}
        <Text preset="h3" role="heading" style={icon && styles.centeredText}>
          {title}
        </Text>
        {message ? <Text style={[styles.message, icon && styles.centeredText]}>{message}</Text> : null}
        <View style={[styles.actions, !otherText && styles.sideBySide]}>
          {cancelText ? (
            <Button kind="outline" title={cancelText} onPress={() => answer(false)} style={action} />
          ) : null}
          {otherText ? <Button kind="outline" title={otherText} onPress={() => answer('other')} /> : null}
          <Button
            kind={isDestructive ? 'danger' : 'primary'}
            title={confirmText}
            onPress={() => answer(true)}
            style={action}
          />
        </View>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: { width: '100%', maxWidth: 400, borderRadius: 16, borderWidth: 1, padding: 24, gap: 8 },
  pictured: { alignItems: 'center' },
  centeredText: { textAlign: 'center' },
  message: { lineHeight: 22 },
  actions: { alignSelf: 'stretch', gap: 12, marginTop: 16 },
  sideBySide: { flexDirection: 'row' },
  action: { flex: 1, paddingHorizontal: 12 },
});
