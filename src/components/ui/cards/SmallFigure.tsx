import { StyleSheet, View } from 'react-native';
import { figureText } from '@/utils/values/texts';
import { Text, type TextProps } from '../Text';

export interface SmallFigureProps {
  label: string;
  value: string;
  color?: TextProps['color'];
  note?: string;
}

/** One of several figures on a card, with its label above. */
export function SmallFigure({ label, value, color, note }: SmallFigureProps) {
  return (
    <View accessible accessibilityLabel={figureText({ label, value, note })} style={styles.figure}>
      <Text preset="caption" color="medium">
        {label}
      </Text>
      <Text preset="bodySmall" color={color} style={styles.value}>
        {value}
      </Text>
      {note && <Text preset="caption">{note}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({ figure: { flexGrow: 1 }, value: { fontWeight: '600' } });
