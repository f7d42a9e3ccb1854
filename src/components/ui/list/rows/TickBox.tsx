import { StyleSheet } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { ChoicePressable } from '../../ChoicePressable';
import { Icon } from '../../Icon';

interface TickBoxProps {
  label: string;
  isTicked: boolean;
  onPress: () => void;
}

export function TickBox({ label, isTicked, onPress }: TickBoxProps) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  return (
    <ChoicePressable
      role="checkbox"
      accessibilityLabel={label}
      aria-checked={isTicked}
      onPress={onPress}
      style={styles.box}
    >
      <Icon
        name={isTicked ? 'checkbox' : 'square-outline'}
        size={ICON}
        color={isTicked ? primary : colors.medium}
      />
    </ChoicePressable>
  );
}

const ICON = 22;
const TARGET = 44;
const BESIDE_ICON = (TARGET - ICON) / 2;

const styles = StyleSheet.create({
  // The icon, not its larger touch target, begins where the content does.
  box: {
    width: TARGET,
    height: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: -BESIDE_ICON,
    marginRight: BESIDE_ICON,
    borderRadius: 12,
  },
});
