import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTask } from '@/hooks/data/forms/useTask';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { showToast } from '@/stores/core/overlays';
import type { IconName } from '@/theme/icons';
import type { ThemeColors } from '@/theme/themeColors';
import { failureText } from '@/utils/failures/failures';
import { ButtonPressable } from '../ButtonPressable';
import { Icon } from '../Icon';
import { Text } from '../Text';

/** An action for a record. */
export interface Action {
  icon: IconName;
  label: string;
  /** If it returns a promise, the action is busy until that settles. */
  onPress: () => unknown;
  color?: keyof ThemeColors;
  disabled?: boolean;
}

/** Actions side by side, with icons above their names. Long names need a gap; tight bars have none. */
export function ActionBar({ actions, isTight }: { actions: readonly Action[]; isTight?: boolean }) {
  const isWide = useWideWindow();
  return (
    <View style={[styles.bar, !isTight && styles.spaced, isWide && styles.atEnd]}>
      {actions.map((action) => (
        <ActionButton key={action.label} {...action} />
      ))}
    </View>
  );
}

function ActionButton({ icon, label, onPress, color = 'primary', disabled }: Action) {
  const { colors } = useTheme();
  const isWide = useWideWindow();
  const { ink } = useAccent(color);
  const { isBusy, run } = useTask((reason) => showToast(failureText(reason, `${label} failed`), 'error'));
  return (
    <ButtonPressable
      accessibilityLabel={label}
      disabled={disabled}
      isBusy={isBusy}
      onPress={() => run(onPress)}
      style={({ pressed }) => [
        styles.action,
        isWide && styles.limited,
        pressed && { backgroundColor: colors.light },
        disabled && styles.faded,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator color={ink} style={styles.spinner} />
      ) : (
        <Icon name={icon} size={22} color={ink} />
      )}
      <Text preset="caption" style={styles.label}>
        {label}
      </Text>
    </ButtonPressable>
  );
}

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row' },
  spaced: { gap: 4 },
  atEnd: { justifyContent: 'flex-end' },
  action: {
    flex: 1,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 4,
    minHeight: 48,
    borderRadius: 12,
  },
  limited: { maxWidth: 112 },
  label: { textAlign: 'center' },
  faded: { opacity: 0.5 },
  spinner: { height: 22 },
});
