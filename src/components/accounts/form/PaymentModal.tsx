import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { MoneyField } from '@/components/ui/fields/numbers/MoneyField';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import { alert } from '@/stores/ui/overlays';
import { PaymentAccount, TransferAccounts } from './PaymentAccounts';
import { useAccountPaymentForm } from './useAccountPaymentForm';

interface PaymentModalProps {
  visible: boolean;
  onClose: () => void;
  /** Called when everything is booked. */
  onSuccess?: () => void;
}

const TRANSACTION_TYPES = [
  { value: 'deposit', label: 'Deposit', icon: 'add-circle-outline' },
  { value: 'withdrawal', label: 'Withdrawal', icon: 'remove-circle-outline' },
  { value: 'transfer', label: 'Transfer', icon: 'swap-horizontal' },
] as const;

const SUBMIT_TEXTS = { deposit: 'Deposit', withdrawal: 'Withdraw', transfer: 'Transfer' };

/** A form to deposit, withdraw or transfer money. It is reset whenever it opens. */
export function PaymentModal(props: PaymentModalProps) {
  return props.visible ? <PaymentSheet {...props} /> : null;
}

function PaymentSheet({ onClose, onSuccess }: PaymentModalProps) {
  const { form, summary, description } = useAccountPaymentForm(() => {
    onClose();
    alert('Success', 'Transaction completed successfully!');
    onSuccess?.();
  });
  const { transactionType } = form.values;
  return (
    <FormSheet
      isTall
      title="Payment Transaction"
      form={form}
      submitText={SUBMIT_TEXTS[transactionType]}
      cancelText="Cancel"
      onClose={onClose}
    >
      <ChoiceChips
        label="Transaction Type"
        options={TRANSACTION_TYPES}
        isShared
        hint="Deposit adds money, Withdrawal takes it out. Between your accounts, use Transfer."
        {...form.field('transactionType')}
      />
      {transactionType === 'transfer' ? (
        <TransferAccounts form={form} summary={summary} />
      ) : (
        <PaymentAccount form={form} />
      )}
      <MoneyField label="Amount" {...form.field('amount')} />
      <TextField label="Description" multiline {...description} />
    </FormSheet>
  );
}
