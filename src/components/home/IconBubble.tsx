import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/ui/Icon';
import { useTheme } from '@/hooks/ui/useTheme';

interface IconBubbleProps {
  icon: IconName;
  color?: 'primary' | 'success';
  size?: number;
}

/** A picture on a pale round of its own colour. */
export function IconBubble({ icon, color = 'primary', size = 40 }: IconBubbleProps) {
  const { colors } = useTheme();
  const fill = colors[color];
  return (
    <View
      style={[
        styles.bubble,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: `${fill}1A` },
      ]}
    >
      <Icon name={icon} size={size / 2} color={fill} />
    </View>
  );
}

const styles = StyleSheet.create({ bubble: { alignItems: 'center', justifyContent: 'center' } });
