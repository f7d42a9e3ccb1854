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
        size={22}
        color={isTicked ? primary : colors.medium}
      />
    </ChoicePressable>
  );
}

const styles = StyleSheet.create({ box: { width: 44, height: 44, justifyContent: 'center' } });
