import { Switch as PlainSwitch, Platform, StyleSheet } from 'react-native';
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
  // A browser colours the knob of a switch that is on by a property that phones don't know.
  const browserOnly = Platform.OS === 'web' && { activeThumbColor: colors.white };
  return (
    <PlainSwitch
      accessibilityLabel={label}
      value={value}
      onValueChange={onChange}
      disabled={disabled}
      trackColor={{ false: colors.medium, true: colors.primary }}
      ios_backgroundColor={colors.medium}
      thumbColor={colors.white}
      hitSlop={12}
      style={Platform.OS === 'web' && styles.browser}
      {...browserOnly}
    />
  );
}

const styles = StyleSheet.create({ browser: { height: 24, width: 48 } });
