import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { BalanceNote } from '@/components/shared/accounts/BalanceNote';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { accountKindOf } from '@/domain/supplies/orderForm';
import { noAccountsText } from '../accountTexts';
import type { OrderFormState } from './useOrderForm';

const PAYMENTS = [
  { value: 'credit', label: 'Credit (Pay Later)' },
  { value: 'cash withdrawal', label: 'Cash' },
  { value: 'bank withdrawal', label: 'Bank Transfer' },
  { value: 'pos withdrawal', label: 'POS/Card' },
] as const;

/** How a new supply is paid: later, or now from an account. */
export function OrderPayment({ form }: { form: OrderFormState }) {
  const { paymentType, account } = form.values;
  const kind = accountKindOf(paymentType);
  const hint =
    paymentType === 'credit'
      ? 'Record as payable - no immediate payment'
      : `Payment via ${paymentType.replace(' withdrawal', '')}`;
  return (
    <>
      <ChoiceChips
        hint={hint}
        label="Payment Information"
        options={PAYMENTS}
        value={paymentType}
        onChange={(paymentType) => form.change({ paymentType, account: null })}
        readOnly={form.isBusy}
      />

      {kind && (
        <AccountPicker
          label="Select Account"
          kinds={[kind]}
          value={account?.id ?? ''}
          onChange={(id, { accountNumber }) => form.change({ account: { id, accountNumber } })}
          emptyText={noAccountsText(kind)}
          error={form.field('account').error}
          readOnly={form.isBusy}
        />
      )}
      <BalanceNote
        account={form.payer}
        needed={form.payable}
        enoughText={(balance) => `Available balance: ${balance}`}
        shortText={(balance, needed) => `Available balance: ${balance} (Insufficient for order: ${needed})`}
      />
    </>
  );
}
