import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Account, AccountInput } from '@/domain/accounts/account';
import { useAccounts } from '@/hooks/accounts/useAccounts';
import { useForm } from '@/hooks/data/forms/useForm';
import { alert } from '@/stores/core/overlays';
import { failureText } from '@/utils/failures/failures';
import { ACCOUNT_TEXTS } from '../accountTexts';

interface BankAccountModalProps {
  visible: boolean;
  title: string;
  /** Anything but "bank" is a card terminal. */
  accountType?: string;
  /** None for a new one. */
  editingAccount?: Account | null;
  /** Saves the values, as they were typed. When it fails, the form stays. */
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
  const { readAccount } = useAccounts();
  const verb = editingAccount ? 'update' : 'create';
  const form = useForm({
    initial: inputOf(editingAccount ?? { name: '', accountNumber: '', description: '' }),
    edits: editingAccount
      ? { read: () => readAccount(kind, editingAccount.id), valuesOf: inputOf }
      : undefined,
    validate: (values) => ({
      name: values.name.trim() ? undefined : 'Name is required',
      accountNumber: values.accountNumber.trim() ? undefined : texts.numberMissing,
    }),
    async submit(values) {
      await onSubmit(values);
      onClose();
      alert('Success', `${texts.word} account ${verb}d successfully!`);
    },
    onFailure: (failure) =>
      alert('Error', failureText(failure, `Failed to ${verb} ${texts.word.toLowerCase()} account`)),
  });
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
