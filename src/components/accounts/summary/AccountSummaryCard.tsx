import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Grid } from '@/components/ui/cards/Grid';
import { EmptyList } from '@/components/ui/list/EmptyList';
import type { RowAction } from '@/components/ui/list/RowActions';
import { SectionHeading } from '@/components/ui/SectionHeading';
import { Text } from '@/components/ui/Text';
import type { Account, AccountSummary } from '@/domain/accounts/account';
import { useCardsPerRow } from '@/hooks/ui/useWideWindow';
import { ACCOUNT_TEXTS, type OwnKind } from '../accountTexts';
import { AccountTotals } from './AccountTotals';
import { BalanceRow } from './BalanceRow';

type OnAccount = (account: Account) => void;

interface AccountSummaryCardProps extends AccountSummary {
  onCashPress?: () => void;
  onDebtPress?: () => void;
  onBankPress?: OnAccount;
  onPOSPress?: OnAccount;
  onAddBank?: () => void;
  onAddPOS?: () => void;
  onEditBank?: OnAccount;
  onEditPOS?: OnAccount;
  onDeleteBank?: OnAccount;
  onDeletePOS?: OnAccount;
  canEditDelete?: boolean;
}

/** The totals above the list of all accounts. Only displays its props. */
export function AccountSummaryCard(props: AccountSummaryCardProps) {
  const { cash, debt, banks, posAccounts, onCashPress, onDebtPress, onAddBank, onAddPOS, canEditDelete } =
    props;
  const hasNone = !cash && !debt && banks.length === 0 && posAccounts.length === 0;
  return (
    <View style={styles.column}>
      <AccountTotals
        summary={{ cash, debt, banks, posAccounts }}
        onCashPress={onCashPress}
        onDebtPress={onDebtPress}
      />
      <SectionHeading title="All Accounts" gap={12}>
        {onAddBank && <Button kind="link" icon="add" title="Bank" onPress={onAddBank} />}
        {onAddPOS && <Button kind="link" icon="add" title="Card" onPress={onAddPOS} />}
      </SectionHeading>
      <AccountGrid>
        {cash && (
          <BalanceRow
            kind="cash"
            title="Cash at Hand"
            subtitle="Physical Cash"
            badge="Cash"
            balance={cash.balance}
            onPress={onCashPress}
          />
        )}
        {debt && debt.balance !== 0 && (
          <BalanceRow
            kind="debt"
            title="Debt Account"
            subtitle="Customers Debts"
            badge="Debt"
            balance={debt.balance}
            onPress={onDebtPress}
          />
        )}
      </AccountGrid>
      <Group
        kind="bank"
        accounts={banks}
        canEditDelete={canEditDelete}
        onPress={props.onBankPress}
        onEdit={props.onEditBank}
        onDelete={props.onDeleteBank}
      />
      <Group
        kind="pos"
        accounts={posAccounts}
        canEditDelete={canEditDelete}
        onPress={props.onPOSPress}
        onEdit={props.onEditPOS}
        onDelete={props.onDeletePOS}
      />
      {hasNone && (
        <EmptyList
          icon="folder-open-outline"
          title="No accounts found"
          text="Add a bank or card account to get started"
        />
      )}
    </View>
  );
}

/** At a desk, accounts stand side by side, or the balance would be far from the name. */
const AccountGrid = ({ children }: { children: ReactNode }) => (
  <Grid columns={Math.ceil(useCardsPerRow() / 2)}>{children}</Grid>
);

interface GroupProps {
  kind: OwnKind;
  accounts: Account[];
  canEditDelete?: boolean;
  onPress?: OnAccount;
  onEdit?: OnAccount;
  onDelete?: OnAccount;
}

function Group({ kind, accounts, canEditDelete, onPress, onEdit, onDelete }: GroupProps) {
  if (accounts.length === 0) return null;
  const { group, numberPrefix, word } = ACCOUNT_TEXTS[kind];
  const actionsOf = (account: Account): RowAction[] => [
    { icon: 'create-outline', label: 'Edit', onPress: () => onEdit?.(account) },
    { icon: 'trash-outline', label: 'Delete', color: 'danger', onPress: () => onDelete?.(account) },
  ];
  return (
    <>
      <Text
        preset="button"
        color="medium"
        role="heading"
        style={styles.group}
      >{`${group} (${accounts.length})`}</Text>
      <AccountGrid>
        {accounts.map((account) => (
          <BalanceRow
            key={account.id}
            kind={kind}
            title={account.name}
            subtitle={`${numberPrefix}: ${account.accountNumber}`}
            badge={word}
            balance={account.balance}
            onPress={onPress && (() => onPress(account))}
            actions={canEditDelete ? actionsOf(account) : []}
          />
        ))}
      </AccountGrid>
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  group: { marginTop: 8 },
});
