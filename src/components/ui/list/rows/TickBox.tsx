import { Pressable, StyleSheet } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { Icon } from '../../Icon';

interface TickBoxProps {
  label: string;
  isTicked: boolean;
  onPress: () => void;
}

export function TickBox({ label, isTicked, onPress }: TickBoxProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="checkbox"
      accessibilityLabel={label}
      aria-checked={isTicked}
      onPress={onPress}
      style={styles.box}
    >
      <Icon
        name={isTicked ? 'checkbox' : 'square-outline'}
        size={22}
        color={isTicked ? colors.primary : colors.medium}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({ box: { width: 44, height: 44, justifyContent: 'center' } });
