import type { ReactNode } from 'react';
import {
  Switch as PlainSwitch,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';

interface SwitchProps {
  /** The accessible name. */
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

export function Switch({ label, value, onChange, disabled }: SwitchProps) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  // Browsers need this property for the thumb's colour; phones don't know it.
  const browserOnly = Platform.OS === 'web' && { activeThumbColor: colors.white };
  return (
    <PlainSwitch
      accessibilityLabel={label}
      value={value}
      onValueChange={onChange}
      disabled={disabled}
      trackColor={{ false: colors.medium, true: primary }}
      ios_backgroundColor={colors.medium}
      thumbColor={colors.white}
      hitSlop={12}
      style={[styles.inRow, Platform.OS === 'web' && styles.browser]}
      {...browserOnly}
    />
  );
}

interface SwitchWordsProps extends Pick<SwitchProps, 'value' | 'onChange' | 'disabled'> {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The text beside a switch, which toggles it when pressed. Screen readers use the switch itself. */
export function SwitchWords({ value, onChange, disabled, style, children }: SwitchWordsProps) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={style}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // By default, iPhones put it at the row's upper edge.
  inRow: { alignSelf: 'center' },
  browser: { height: 24, width: 48 },
});
