import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';

export interface AccountTexts {
  title: string;
  note?: string;
  /** At the right: the balance. */
  value?: string;
}

interface AccountRowProps extends AccountTexts {
  valueColor?: 'success' | 'danger';
  isChosen: boolean;
  disabled?: boolean;
  onPress: () => void;
}

export function AccountRow({ title, note, value, valueColor, isChosen, disabled, onPress }: AccountRowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="radio"
      accessibilityLabel={[title, note, value].filter(Boolean).join(', ')}
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.row,
        isChosen
          ? { backgroundColor: `${colors.primary}20`, borderColor: colors.primary }
          : { backgroundColor: colors.cardBg, borderColor: colors.border },
        disabled && !isChosen && styles.dead,
      ]}
    >
      <Icon
        name={isChosen ? 'radio-button-on' : 'radio-button-off'}
        size={20}
        color={isChosen ? colors.primary : colors.medium}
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
    </Pressable>
  );
}

const styles = StyleSheet.create({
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
