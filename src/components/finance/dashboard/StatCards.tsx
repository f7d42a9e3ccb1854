import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { Badge } from '@/components/ui/Badge';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { Grid } from '@/components/ui/cards/Grid';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { SectionHeading } from '@/components/ui/SectionHeading';
import { accountTotals } from '@/domain/accounts/accountFigures';
import { mayOpen } from '@/domain/session/routes';
import type { FinanceFigures } from '@/hooks/finance/useFinanceFigures';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { DateRange } from '@/utils/values/periods';
import { counted, unbroken } from '@/utils/values/texts';
import { COLORS, MODULES } from './modules';

interface StatCardsProps {
  figures: FinanceFigures;
  /** The period of the expenses. */
  days: DateRange;
  periodLabel: string;
}

export function StatCards({ figures, days, periodLabel }: StatCardsProps) {
  const router = useRouter();
  const viewer = useSignedIn();
  const { formatCurrency } = useCurrency();
  const { accounts, supplierDebt, creditNotes } = figures;
  const balances = accounts && accountTotals(accounts);
  const suppliers = supplierDebt?.supplierCount ?? 0;

  /** A figure that couldn't be loaded is shown as a dash, not as 0. */
  function stat(
    figure: number | undefined,
    module: keyof typeof MODULES,
    write: (figure: number) => string = formatCurrency,
    params?: DateRange,
  ) {
    const missing = figures.isLoading ? undefined : '—';
    const { route } = MODULES[module];
    return {
      value: figure === undefined ? missing : write(figure),
      onPress: mayOpen(viewer, route)
        ? () => router.push({ pathname: route, params: { ...params } })
        : undefined,
    };
  }

  return (
    <>
      <Group title="Account Balances (snapshot)">
        <FigureCard
          title="Cash Balance"
          icon="cash-outline"
          color={COLORS.green}
          {...stat(balances?.cash, 'accounts')}
        />
        <FigureCard
          title="Accounts Receivable"
          icon="people-outline"
          color={COLORS.purple}
          {...stat(balances?.debt, 'accounts')}
        />
        <FigureCard
          title="Bank Balance"
          icon="business-outline"
          color={COLORS.blue}
          {...stat(balances?.bank, 'accounts')}
        />
        <FigureCard
          title="Card Balance"
          icon="card-outline"
          color={COLORS.amber}
          {...stat(balances?.pos, 'accounts')}
        />
        <FigureCard
          title="Total Assets"
          note="Without the accounts"
          icon="business-outline"
          color={COLORS.blue}
          {...stat(figures.totalAssets, 'assets')}
        />
        <FigureCard
          title="Total Liabilities"
          note="Loans & structured debt"
          icon="warning-outline"
          color={COLORS.red}
          {...stat(figures.totalLiabilities, 'liabilities')}
        />
        <FigureCard
          title="Supplier Debt"
          note={suppliers > 0 ? counted(suppliers, 'supplier') : 'Unpaid credit supplies'}
          icon="people-outline"
          color={COLORS.purple}
          {...stat(supplierDebt?.totalOwed, 'liabilities')}
        />
        <FigureCard
          title="Total Accounts"
          icon="folder-outline"
          color={COLORS.grey}
          {...stat(accounts && accounts.banks.length + accounts.posAccounts.length, 'accounts', String)}
        />
      </Group>
      <Group title="For Selected Period">
        <FigureCard
          title="Total Expenses"
          icon="calculator-outline"
          color={COLORS.red}
          valueColor={moneyColor(figures.periodExpenses ?? 0, COLORS.red)}
          isHighlighted
          {...stat(figures.periodExpenses, 'expenses', formatCurrency, days)}
        >
          <Badge label={unbroken(periodLabel).toUpperCase()} color={COLORS.red} />
        </FigureCard>
        <FigureCard
          title="Credit Notes Available"
          note="All-time balance"
          icon="document-text-outline"
          color={COLORS.amber}
          {...stat(creditNotes?.totalAvailable, 'creditNotes')}
        />
        <FigureCard
          title="Credit Notes Used"
          note="All-time total"
          icon="checkmark-circle-outline"
          color={COLORS.green}
          {...stat(creditNotes?.totalUsed, 'creditNotes')}
        />
      </Group>
    </>
  );
}

function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <SectionHeading title={title} gap={12} isQuiet />
      <Grid columns={2} wideColumns={4}>
        {children}
      </Grid>
    </>
  );
}
