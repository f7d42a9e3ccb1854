import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { ACCOUNT_ICONS } from '@/components/shared/accounts/accountIcons';
import { WithAccounts } from '@/components/shared/accounts/WithAccounts';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { MoneyField } from '@/components/ui/fields/numbers/MoneyField';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { ExpenseType, NewExpenseEntry } from '@/domain/expenses/expense';
import {
  describeExpense,
  type ExpenseValues,
  getAccountBalance,
  newExpense,
  payingAccount,
  toExpenseEntry,
  validateExpense,
} from '@/domain/expenses/expenseForm';
import { EXPENSE_PAYMENTS } from '@/domain/expenses/expensePayments';
import { lookAtAccounts } from '@/hooks/accounts/lookAtAccounts';
import { useAccountSummary } from '@/hooks/accounts/useAccounts';
import { useForm } from '@/hooks/data/forms/useForm';
import { presentTypeName } from '@/hooks/expenses/useExpenses';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/ui/overlays';
import { ownTextField } from '@/utils/values/ownText';
import { ExpenseTypeSelector } from './ExpenseTypeSelector';

interface ExpenseEntryModalProps {
  visible: boolean;
  expenseTypes: readonly ExpenseType[];
  /** Creates the entry. If it throws, the form stays open and shows the error. */
  onSubmit: (entry: NewExpenseEntry) => Promise<unknown>;
  onClose: () => void;
}

const PAYMENT_OPTIONS = EXPENSE_PAYMENTS.map((payment) => ({
  ...payment,
  icon: ACCOUNT_ICONS[payment.kind],
}));

const ACCOUNT_FIELDS = {
  'cash withdrawal': null,
  'bank withdrawal': { kind: 'bank', label: 'Bank Account *', none: 'No bank accounts available' },
  'pos withdrawal': { kind: 'pos', label: 'Card Terminal *', none: 'No card terminals available' },
} as const;

/** The form for one expense. It is reset whenever it opens, unless the last one is in doubt. */
export function ExpenseEntryModal(props: ExpenseEntryModalProps) {
  return props.visible ? <EntrySheet {...props} /> : null;
}

function EntrySheet({ expenseTypes, onSubmit, onClose }: ExpenseEntryModalProps) {
  const { formatCurrency } = useCurrency();
  const accounts = useAccountSummary();
  const setting = { ...useSignedIn(), accounts, formatCurrency };
  const form = useForm({
    initial: newExpense(new Date()),
    basket: 'new expense',
    validate: (values) => validateExpense(values, setting),
    async submit(values) {
      const { expenseTypeId, expenseTypeName: expenseType } = values;
      const [newest, expenseTypeName] = await Promise.all([
        lookAtAccounts(accounts, [payingAccount(values, accounts)]),
        presentTypeName({ expenseTypeId, expenseType }),
      ]);
      const entry = { ...values, expenseTypeName };
      await onSubmit(toExpenseEntry(entry, { ...setting, accounts: newest }, new Date()));
      showToast('Expense created successfully');
      onClose();
    },
  });
  const { values } = form;
  const accountField = ACCOUNT_FIELDS[values.paymentType];
  const balance = getAccountBalance(values, accounts);
  const available = <InfoBox text={`Available Balance: ${formatCurrency(balance)}`} />;

  /** Changes the values that the generated description includes. */
  function change(changes: Partial<ExpenseValues>) {
    form.update(() => changes);
    form.renew('changedAt', () => new Date());
  }

  return (
    <FormSheet
      isTall
      title="Create Expense Entry"
      form={form}
      submitText="Create Expense"
      cancelText="Cancel"
      isIncomplete={expenseTypes.length === 0}
      onClose={onClose}
    >
      <ExpenseTypeSelector
        types={expenseTypes}
        {...form.field('expenseTypeId')}
        onChange={({ id, name }) => change({ expenseTypeId: id, expenseTypeName: name })}
      />
      <TextField
        label="Description *"
        hint="(Auto-generated, editable)"
        placeholder="Enter expense description"
        multiline
        {...ownTextField(form.field('description'), describeExpense(values, setting))}
      />
      <MoneyField label="Amount *" {...form.field('amount')} onChange={(amount) => change({ amount })} />
      <ChoiceChips
        label="Payment Type *"
        options={PAYMENT_OPTIONS}
        isShared
        {...form.field('paymentType')}
        onChange={(paymentType) => change({ paymentType, accountId: '', accountName: '' })}
      />
      {accountField ? (
        <>
          <AccountPicker
            label={accountField.label}
            kinds={[accountField.kind]}
            emptyText={accountField.none}
            {...form.field('accountId')}
            onChange={(accountId, { name }) => change({ accountId, accountName: name })}
          />
          {balance > 0 && available}
        </>
      ) : (
        <WithAccounts>{available}</WithAccounts>
      )}
    </FormSheet>
  );
}
