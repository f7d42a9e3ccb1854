import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Account, AccountInput } from '@/domain/accounts/account';
import { accountsOfKind, namesakeOf } from '@/domain/accounts/accountChoice';
import { useAccounts } from '@/hooks/accounts/useAccounts';
import { useForm } from '@/hooks/data/forms/useForm';
import { ifKnown } from '@/services/core/lookFirst';
import { alert, alertFailure } from '@/stores/ui/overlays';
import { failureText, notSent } from '@/utils/failures/failures';
import { ACCOUNT_TEXTS } from '../accountTexts';

interface BankAccountModalProps {
  visible: boolean;
  title: string;
  /** Anything but "bank" is a card terminal. */
  accountType?: string;
  /** Undefined for a new one. */
  editingAccount?: Account | null;
  /** Saves the values as typed. If it throws, the form stays open. */
  onSubmit: (values: AccountInput) => Promise<void>;
  onClose: () => void;
}

/** The name, number and description of a bank account or a card terminal. */
export function BankAccountModal(props: BankAccountModalProps) {
  return props.visible ? <AccountSheet key={props.editingAccount?.id} {...props} /> : null;
}

export function POSAccountModal(props: BankAccountModalProps) {
  return <BankAccountModal {...props} accountType="pos" />;
}

const inputOf = ({ name, accountNumber, description }: AccountInput): AccountInput => ({
  name,
  accountNumber,
  description,
});

function AccountSheet({ title, accountType, editingAccount, onSubmit, onClose }: BankAccountModalProps) {
  const kind = accountType === 'bank' ? 'bank' : 'pos';
  const texts = ACCOUNT_TEXTS[kind];
  const { accountSummary, loadAccount, readAccounts } = useAccounts();
  const verb = editingAccount ? 'update' : 'create';

  /** If the number is a duplicate already, the other fields can still be edited. */
  async function checkNumber(accountNumber: string, former = '') {
    if (accountNumber.trim() === former.trim()) return;
    const accounts = await ifKnown(readAccounts(kind));
    if (accounts && namesakeOf(accounts, accountNumber, editingAccount?.id)) throw notSent(texts.numberTaken);
  }

  const form = useForm({
    initial: inputOf(editingAccount ?? { name: '', accountNumber: '', description: '' }),
    edits: editingAccount
      ? { shown: editingAccount, read: () => loadAccount(kind, editingAccount.id), valuesOf: inputOf }
      : undefined,
    validate: (values) => ({
      name: values.name.trim() ? undefined : 'Name is required',
      accountNumber: values.accountNumber.trim() ? undefined : texts.numberMissing,
    }),
    async submit(values, newest) {
      await checkNumber(values.accountNumber, newest?.accountNumber);
      await onSubmit(values);
      onClose();
      alert('Success', `${texts.word} account ${verb}d successfully!`);
    },
    readRefusal: (failure) =>
      failureText(failure) === texts.numberTaken ? { accountNumber: texts.numberTaken } : {},
    onFailure: alertFailure,
  });
  const namesake = editingAccount
    ? namesakeOf(accountsOfKind(accountSummary, kind), form.values.accountNumber, editingAccount.id)
    : undefined;
  return (
    <FormSheet
      title={title}
      form={form}
      submitText={editingAccount ? 'Update' : 'Create'}
      cancelText="Cancel"
      onClose={onClose}
    >
      <TextField label="Account Name *" placeholder="Enter account name" {...form.field('name')} />
      <TextField
        label={`${texts.numberLabel} *`}
        placeholder={texts.numberPlaceholder}
        autoCorrect={false}
        hint={namesake && `"${namesake.name}" has it too. Payments may go to that one.`}
        {...form.field('accountNumber')}
      />
      <TextField
        label="Description"
        placeholder="Enter description (optional)"
        multiline
        {...form.field('description')}
      />
    </FormSheet>
  );
}
