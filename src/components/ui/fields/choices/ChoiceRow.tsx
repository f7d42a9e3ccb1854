import { StyleSheet, View } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import { ChoicePressable } from '../../ChoicePressable';
import { Icon } from '../../Icon';
import { Text } from '../../Text';
import { ChoiceGroup } from './ChoiceGroup';

export interface ChoiceTexts {
  title: string;
  note?: string;
  /** Shown at the right, such as a balance. */
  value?: string;
}

interface ChoiceRowProps extends ChoiceTexts {
  /** Shown at the right end. */
  icon?: IconName;
  valueColor?: 'success' | 'danger';
  isChosen: boolean;
  disabled?: boolean;
  onPress: () => void;
}

interface ChoiceRowsProps<Key extends string> {
  /** The accessible name. */
  label: string;
  options: readonly (ChoiceTexts & { key: Key; icon?: IconName })[];
  value: string;
  onChange: (key: Key) => void;
  readOnly?: boolean;
}

/** A choice from a few options that each need their own line. */
export function ChoiceRows<Key extends string>({
  label,
  options,
  value,
  onChange,
  readOnly,
}: ChoiceRowsProps<Key>) {
  return (
    <ChoiceGroup label={label} style={styles.rows}>
      {options.map(({ key, ...texts }) => (
        <ChoiceRow
          key={key}
          {...texts}
          isChosen={key === value}
          disabled={readOnly}
          onPress={() => onChange(key)}
        />
      ))}
    </ChoiceGroup>
  );
}

/** One of several options in a column, inside a radio group. */
export function ChoiceRow({
  title,
  note,
  value,
  icon,
  valueColor,
  isChosen,
  disabled,
  onPress,
}: ChoiceRowProps) {
  const { colors } = useTheme();
  const controls = useControlColors();
  return (
    <ChoicePressable
      role="radio"
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.row,
        isChosen
          ? { backgroundColor: `${colors.primary}20`, borderColor: controls.primary }
          : { backgroundColor: colors.cardBg, borderColor: controls.outline },
        disabled && !isChosen && styles.dead,
      ]}
    >
      <Icon
        name={isChosen ? 'radio-button-on' : 'radio-button-off'}
        size={20}
        color={isChosen ? controls.primary : colors.medium}
      />
      <View style={styles.names}>
        <Text>{title}</Text>
        {note ? (
          <Text preset="caption" color="medium">
            {note}
          </Text>
        ) : null}
      </View>
      {value ? (
        <Text preset="bodySmall" color={valueColor} style={styles.value}>
          {value}
        </Text>
      ) : null}
      {icon && <Icon name={icon} size={20} color={isChosen ? controls.primary : colors.medium} />}
    </ChoicePressable>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
  },
  names: { flex: 1 },
  value: { maxWidth: '50%', textAlign: 'right', fontWeight: '600' },
  dead: { opacity: 0.5 },
});
