import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { WithAccounts } from '@/components/shared/accounts/WithAccounts';
import { choicesOf } from '@/components/shared/registers/choices';
import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { TextField } from '@/components/ui/fields/TextField';
import { kindOfPayment } from '@/domain/accounts/accountChoice';
import { PAYMENT_METHODS } from '@/domain/liabilities/payment';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { PaymentForm } from './useLiabilityPaymentForm';

/** The source of a payment's money. */
export function PaymentSourceFields({ form, plan, entry, text }: PaymentForm) {
  const { formatCurrency } = useCurrency();
  const kind = kindOfPayment(form.values.paymentMethod);
  return (
    <>
      <ChoiceChips
        label="Payment Method *"
        options={choicesOf(PAYMENT_METHODS)}
        {...entry('paymentMethod', 'accountId', 'accountNumber')}
      />
      {(kind === 'bank' || kind === 'pos') && (
        <AccountPicker
          label={kind === 'bank' ? 'Bank Account *' : 'POS Terminal *'}
          kinds={[kind]}
          describe={({ name, accountNumber }, balance) => ({
            title: `${accountNumber} - ${name}`,
            note: `Balance: ${balance}`,
          })}
          emptyText="No accounts available"
          {...entry('accountId')}
        />
      )}
      {kind === 'cash' && (
        <WithAccounts>
          {plan.source && (
            <FiguresCard
              rows={[{ label: 'Available Cash Balance:', value: formatCurrency(plan.source.balance) }]}
            />
          )}
        </WithAccounts>
      )}
      {kind === null && (
        <TextField
          label="Account Number (Optional)"
          placeholder="Enter account number for transfer"
          {...entry('accountNumber')}
        />
      )}
      <TextField
        label="Reference Number (Optional)"
        placeholder="Auto-generated reference"
        hint="Auto-generated based on transaction details"
        {...text('reference_number')}
      />
    </>
  );
}
