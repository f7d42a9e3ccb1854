import { DeleteBalanceDialog } from '@/components/shared/accounts/DeleteBalanceDialog';
import type { Account, AccountInput, AccountTransaction } from '@/domain/accounts/account';
import { useAccounts } from '@/hooks/accounts/useAccounts';
import { alert } from '@/stores/ui/overlays';
import { ACCOUNT_TEXTS, type OwnKind } from './accountTexts';
import { BankAccountModal, POSAccountModal } from './form/BankAccountModal';
import { PaymentModal } from './form/PaymentModal';
import { TransactionDetailsModal } from './TransactionDetailsModal';

export type OpenSheet =
  | { sheet: 'payment' }
  | { sheet: 'details'; transaction: AccountTransaction }
  | { sheet: 'form'; kind: OwnKind; account?: Account }
  | { sheet: 'delete'; kind: OwnKind; account: Account };

interface AccountSheetsProps {
  opened: OpenSheet;
  onClose: () => void;
  /** The accounts have changed. */
  onChanged: () => void;
}

/** The sheets of the accounts screen. */
export function AccountSheets({ opened, onClose, onChanged }: AccountSheetsProps) {
  const store = useAccounts();
  if (opened.sheet === 'payment') return <PaymentModal visible onClose={onClose} onSuccess={onChanged} />;
  if (opened.sheet === 'details')
    return <TransactionDetailsModal visible transaction={opened.transaction} onClose={onClose} />;

  const { kind, account } = opened;
  const texts = ACCOUNT_TEXTS[kind];
  const operation = kind === 'bank' ? 'BankAccount' : 'POSAccount';

  /** The form reports the outcome. */
  async function handleSave(values: AccountInput) {
    await (account
      ? store[`update${operation}`]({ ...account, ...values })
      : store[`create${operation}`](values));
    onChanged();
  }

  async function handleConfirmDelete(id: string) {
    await store[`delete${operation}`](id);
    onClose();
    alert('Success', 'Account deleted successfully');
    onChanged();
  }

  if (opened.sheet === 'delete') {
    return (
      <DeleteBalanceDialog
        title={`Delete ${texts.word} Account`}
        record={opened.account}
        read={() => store.loadAccount(kind, opened.account.id)}
        label="Balance"
        amountOf={(newest) => newest.balance}
        name={opened.account.name}
        warningOf={() => 'Its past transactions will no longer be shown.'}
        onConfirm={() => handleConfirmDelete(opened.account.id)}
        tellFailure={(message) => alert('Error', message)}
        onClose={onClose}
      />
    );
  }
  const AccountForm = kind === 'bank' ? BankAccountModal : POSAccountModal;
  return (
    <AccountForm
      visible
      title={`${account ? 'Edit' : 'Create'} ${texts.word} Account`}
      accountType={kind}
      editingAccount={account}
      onSubmit={handleSave}
      onClose={onClose}
    />
  );
}
