import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { WithAccounts } from '@/components/shared/accounts/WithAccounts';
import { choicesOf } from '@/components/shared/registers/choices';
import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { MoneyField } from '@/components/ui/fields/numbers/MoneyField';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import { findAccount, kindOfPayment } from '@/domain/accounts/accountChoice';
import { useCurrency } from '@/hooks/session/useCurrency';
import { minus } from '@/utils/values/numbers';
import { useWithdrawalForm, type WithdrawalProps } from './useWithdrawalForm';
import { amountOf, PICKER_TEXTS } from './valueEntries';

const METHODS = choicesOf<string>(['bank deposit', 'pos deposit', 'cash deposit', 'transfer']);

/** The form to withdraw money from an investment into an account. Only mount it while it is open. */
export function WithdrawalModal(props: WithdrawalProps) {
  const { onClose } = props;
  const { formatCurrency } = useCurrency();
  const { asset, form, accounts } = useWithdrawalForm(props);
  const { depositMethod, linked_account_id: choice } = form.values;
  const kind = kindOfPayment(depositMethod);
  const amount = amountOf(form.values);
  const money = formatCurrency(amount);
  const rest = asset.current_value - amount;

  function chooseMethod(method: string) {
    form.set('depositMethod', method);
    form.set('linked_account_id', '');
  }

  function destinationText() {
    if (kind === 'cash') return 'Cash Account';
    if (kind === null) return choice ? `External Transfer (${choice})` : 'External Transfer';
    const account = findAccount(accounts, kind, choice);
    return account ? `${account.name} (${account.accountNumber})` : 'Selected Account';
  }

  return (
    <FormSheet
      isTall
      title={`Withdraw from ${asset.name}`}
      submitText={`Withdraw ${money}`}
      cancelText="Cancel"
      isIncomplete={Boolean(form.errors.amount)}
      form={form}
      onClose={onClose}
    >
      <FiguresCard
        rows={[
          { label: 'Current Asset Value:', value: formatCurrency(asset.current_value) },
          amount > 0 && {
            label: 'New Asset Value:',
            value: formatCurrency(rest),
            color: rest < 0 ? 'danger' : 'success',
          },
        ]}
      />
      <ChoiceChips
        label="Deposit Method"
        options={METHODS}
        {...form.field('depositMethod')}
        onChange={chooseMethod}
      />
      {kind === 'cash' && (
        <WithAccounts>
          <InfoBox text="Funds will be added to your cash balance" />
        </WithAccounts>
      )}
      {(kind === 'bank' || kind === 'pos') && (
        <AccountPicker
          kinds={[kind]}
          describe={({ name, accountNumber }, balance) => ({
            title: `${accountNumber} - ${name}`,
            note: `Balance: ${balance}`,
          })}
          {...PICKER_TEXTS[kind]}
          {...form.field('linked_account_id')}
        />
      )}
      {kind === null && (
        <TextField
          label="Transfer Details"
          placeholder="Enter account number or reference"
          {...form.field('linked_account_id')}
        />
      )}
      <MoneyField label="Withdrawal Amount" {...form.field('amount')} />
      <TextField
        label="Description"
        placeholder="Describe the reason for this withdrawal"
        multiline
        {...form.field('description')}
      />
      <FiguresCard
        title="Transaction Summary"
        rows={[
          { label: 'Withdraw from:', value: asset.name },
          { label: 'Amount:', value: minus(money), color: 'danger' },
          { label: 'Deposit to:', value: destinationText() },
          { label: 'Net Effect:', value: `Asset: ${minus(money)}\nAccount: +${money}` },
        ]}
      />
    </FormSheet>
  );
}
