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
  /** What the switch turns on and off. */
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

export function Switch({ label, value, onChange, disabled }: SwitchProps) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  // A browser colours the knob of a switch that is on by a property that phones don't know.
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
      style={Platform.OS === 'web' && styles.browser}
      {...browserOnly}
    />
  );
}

interface SwitchWordsProps extends Pick<SwitchProps, 'value' | 'onChange' | 'disabled'> {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What stands beside a switch: a press on it does the same. The keyboard and screen readers have the switch itself. */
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

const styles = StyleSheet.create({ browser: { height: 24, width: 48 } });
