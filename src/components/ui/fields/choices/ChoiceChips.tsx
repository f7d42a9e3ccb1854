import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/theme/icons';
import { Text } from '../../Text';
import { Chip } from './Chip';

interface ChoiceChipsProps<Value extends string> {
  label: string;
  options: readonly { value: Value; label: string; icon?: IconName }[];
  value: Value;
  onChange: (value: Value) => void;
  /** The chips share the width of their line. */
  isShared?: boolean;
  readOnly?: boolean;
}

/** One choice out of a few, all of them in sight. */
export function ChoiceChips<Value extends string>(props: ChoiceChipsProps<Value>) {
  const { label, options, value, onChange, isShared, readOnly } = props;
  return (
    <View role="radiogroup" accessibilityLabel={label}>
      <Text preset="bodySmall" style={styles.label}>
        {label}
      </Text>
      <View style={styles.chips}>
        {options.map((option) => (
          <Chip
            key={option.value}
            label={option.label}
            icon={option.icon}
            isShared={isShared}
            disabled={readOnly}
            isChosen={option.value === value}
            onPress={() => onChange(option.value)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontWeight: '500', marginBottom: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
