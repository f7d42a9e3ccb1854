import { StyleSheet, View } from 'react-native';
import { Badge } from '../../Badge';
import { Text, type TextProps } from '../../Text';
import { Switch, SwitchWords } from './Switch';

interface SwitchRowProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  /** A figure related to the setting. */
  badge?: string;
  hint?: string;
  hintColor?: TextProps['color'];
  readOnly?: boolean;
}

/** A form's setting that is on or off. */
export function SwitchRow(props: SwitchRowProps) {
  const { label, value, onChange, badge, hint, hintColor = 'medium', readOnly } = props;
  return (
    <View style={styles.row}>
      <SwitchWords value={value} onChange={onChange} disabled={readOnly} style={styles.texts}>
        <Text preset="bodySmall" style={styles.label}>
          {label}
        </Text>
        {badge && <Badge label={badge} color="primary" />}
        {hint && (
          <Text preset="caption" color={hintColor}>
            {hint}
          </Text>
        )}
      </SwitchWords>
      <Switch label={label} value={value} onChange={onChange} disabled={readOnly} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 44 },
  texts: { flex: 1, alignItems: 'flex-start', justifyContent: 'center', gap: 4, minHeight: 44 },
  label: { fontWeight: '500' },
});
