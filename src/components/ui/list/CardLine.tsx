import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ThemeColors } from '@/theme/themeColors';
import { Text } from '../Text';

interface CardLineProps {
  label: string;
  /** Text, or a view such as a badge. */
  children: ReactNode;
  color?: keyof ThemeColors;
  isStrong?: boolean;
}

/** A line of a card: a label, and its value at the right. */
export function CardLine({ label, children, color, isStrong }: CardLineProps) {
  return (
    <View style={styles.line}>
      <Text preset="bodySmall" color="medium">
        {label}
      </Text>
      {typeof children === 'string' || typeof children === 'number' ? (
        <Text preset="bodySmall" color={color} style={[styles.value, isStrong && styles.strong]}>
          {children}
        </Text>
      ) : (
        <View style={styles.view}>{children}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 4,
  },
  value: { flex: 1, minWidth: 0, textAlign: 'right' },
  // A badge would keep to the top of the line itself.
  view: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end' },
  strong: { fontWeight: '700' },
});
