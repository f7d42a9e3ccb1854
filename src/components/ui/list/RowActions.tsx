import { StyleSheet, View } from 'react-native';
import type { Action } from '../ActionBar';
import { IconButton } from '../IconButton';

interface RowActionsProps {
  /** What the record is called, so that each button says whom it concerns. */
  name: string;
  actions: readonly Action[];
}

export function RowActions({ name, actions }: RowActionsProps) {
  return (
    <View style={styles.row}>
      {actions.map(({ icon, label, onPress, color = 'primary' }) => (
        <IconButton
          key={label}
          icon={icon}
          label={`${label} ${name}`}
          size={20}
          color={color}
          onPress={onPress}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
