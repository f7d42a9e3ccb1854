import { StyleSheet, View } from 'react-native';
import { ACCOUNT_ICONS } from '@/components/shared/accounts/accountIcons';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { FittingFigure } from '@/components/ui/cards/FittingFigure';
import { Grid } from '@/components/ui/cards/Grid';
import { Icon } from '@/components/ui/Icon';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { Text } from '@/components/ui/Text';
import type { Account, AccountSummary } from '@/domain/accounts/account';
import { accountTotals } from '@/domain/accounts/accountFigures';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { minus } from '@/utils/values/numbers';
import { counted } from '@/utils/values/texts';

export const DEBT_COLOR = '#ef4444';

interface AccountTotalsProps {
  summary: AccountSummary;
  onCashPress?: () => void;
  onDebtPress?: () => void;
}

const countText = ({ length }: Account[]) => (length > 0 ? counted(length, 'account') : undefined);

/** The total balance, and that of each kind of account. */
export function AccountTotals({ summary, onCashPress, onDebtPress }: AccountTotalsProps) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  const { formatCurrency } = useCurrency();
  const totals = accountTotals(summary);
  const part = (kind: 'cash' | 'bank' | 'pos', name: string) => (
    <View style={styles.part}>
      <Icon name={ACCOUNT_ICONS[kind]} size={16} color={colors.primaryContrast} />
      <Text preset="bodySmall" color="primaryContrast" style={styles.amount}>
        {`${name}: ${formatCurrency(totals[kind])}`}
      </Text>
    </View>
  );
  return (
    <>
      <View style={[styles.total, { backgroundColor: primary }]}>
        <View accessible accessibilityLabel={`Total Assets: ${formatCurrency(totals.assets)}`}>
          <Text preset="bodySmall" color="primaryContrast">
            Total Assets
          </Text>
          <FittingFigure
            value={formatCurrency(totals.assets)}
            color={colors.primaryContrast}
            size={32}
            usualRoom={318}
          />
        </View>
        <View style={styles.parts}>
          {part('cash', 'Cash')}
          {part('bank', 'Bank')}
          {totals.pos > 0 && part('pos', 'Card')}
        </View>
      </View>
      <Grid columns={2} wideColumns={4}>
        <FigureCard
          title="Cash"
          value={formatCurrency(totals.cash)}
          icon={ACCOUNT_ICONS.cash}
          color="#10b981"
          onPress={onCashPress}
        />
        <FigureCard
          title="Debt"
          value={minus(formatCurrency(totals.debt), '- ')}
          icon={ACCOUNT_ICONS.debt}
          color={DEBT_COLOR}
          valueColor={moneyColor(totals.debt, DEBT_COLOR)}
          onPress={onDebtPress}
        />
        <FigureCard
          title="Bank Accounts"
          value={formatCurrency(totals.bank)}
          icon={ACCOUNT_ICONS.bank}
          color="#3b82f6"
          note={countText(summary.banks)}
        />
        <FigureCard
          title="Card Terminals"
          value={formatCurrency(totals.pos)}
          icon={ACCOUNT_ICONS.pos}
          color="#8b5cf6"
          note={countText(summary.posAccounts)}
        />
      </Grid>
    </>
  );
}

const styles = StyleSheet.create({
  total: { gap: 12, padding: 20, borderRadius: 16 },
  parts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  amount: { flexShrink: 1 },
});
