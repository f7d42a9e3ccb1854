import { StyleSheet, View } from 'react-native';
import { ButtonPressable } from '@/components/ui/ButtonPressable';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useTask } from '@/hooks/data/forms/useTask';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAccent } from '@/hooks/ui/useAccent';
import { showFailure } from '@/stores/ui/overlays';

/** The button for one payment towards all debts. It is busy while `onPress` loads the amount. */
export function PayAllBar({ owed, onPress }: { owed: number; onPress: () => Promise<void> }) {
  const { formatCurrency } = useCurrency();
  const { ink, ground } = useAccent('success');
  const { isBusy, run } = useTask(showFailure);
  return (
    <ButtonPressable
      isBusy={isBusy}
      onPress={() => run(onPress)}
      style={({ pressed }) => [
        styles.bar,
        { backgroundColor: ground, borderColor: ink },
        pressed && styles.pressed,
      ]}
    >
      <Icon name="cash-outline" size={24} color={ink} />
      <View style={styles.texts}>
        <Text preset="button" style={{ color: ink }}>
          Pay All Outstanding
        </Text>
        <Text preset="caption" style={{ color: ink }}>
          {isBusy ? 'Loading…' : `${formatCurrency(owed)} — the customer's full balance`}
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={ink} />
    </ButtonPressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
  },
  texts: { flex: 1 },
  pressed: { opacity: 0.8 },
});
