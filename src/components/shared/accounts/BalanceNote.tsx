import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import type { Account } from '@/domain/accounts/account';
import { isShort } from '@/domain/accounts/accountChoice';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useTheme } from '@/hooks/ui/useTheme';

interface BalanceNoteProps {
  /** Nothing is said without one. */
  account: Account | null | undefined;
  needed: number;
  shortText: (balance: string, needed: string) => string;
  /** Without it the note shows only while the account is short. */
  enoughText?: (balance: string) => string;
}

/** Says whether an account covers an amount. */
export function BalanceNote({ account, needed, shortText, enoughText }: BalanceNoteProps) {
  const { colors } = useTheme();
  const { formatCurrency } = useCurrency();
  if (!account) return null;
  const isLacking = isShort(account, needed);
  const balance = formatCurrency(account.balance);
  const text = isLacking ? shortText(balance, formatCurrency(needed)) : enoughText?.(balance);
  if (!text) return null;
  const color = isLacking ? colors.danger : colors.success;
  return (
    <View aria-live="polite" style={[styles.note, { backgroundColor: `${color}1A` }]}>
      <Icon name={isLacking ? 'alert-circle' : 'checkmark-circle'} size={20} color={color} />
      <Text preset="bodySmall" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderRadius: 12 },
  text: { flex: 1 },
});
