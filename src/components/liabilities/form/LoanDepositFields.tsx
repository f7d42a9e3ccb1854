import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { FormSection } from '@/components/ui/fields/FormSection';
import { enteredFigures, offersTracking } from '@/domain/liabilities/liabilityForm';
import { useCurrency } from '@/hooks/session/useCurrency';
import { ExpenseTypeChoice } from './ExpenseTypeChoice';
import type { useLiabilityForm } from './useLiabilityForm';

/** Where a new loan's money goes, and how its interest is to be recorded. */
export function LoanDepositFields({ form, credited, expenseType }: ReturnType<typeof useLiabilityForm>) {
  const { formatCurrency } = useCurrency();
  const { initial_amount: amount, interest_rate: rate } = enteredFigures(form.values);
  const isOffered = offersTracking(form.values);
  return (
    <FormSection
      title="Bank Account to Credit"
      hint={`Select the bank account where the ${amount > 0 ? formatCurrency(amount) : 'loan'} amount will be deposited.`}
    >
      <AccountPicker
        label="Select Bank Account to Credit *"
        kinds={['bank', 'pos']}
        describe={({ name, accountNumber }, balance) => ({
          title: `🏦 ${name} - ${accountNumber} (${balance})`,
        })}
        emptyText="No bank accounts found."
        {...form.field('creditedAccountId')}
        chosenKind={form.values.creditedKind}
        onChange={(id, { kind }) => {
          form.set('creditedAccountId', id);
          form.set('creditedKind', kind);
        }}
      />
      {/* Once the deposit may be booked, the balance may hold it already. */}
      {credited && !form.isUnderWay && (
        <FiguresCard
          title="Deposit Preview"
          rows={[
            { label: 'Amount:', value: formatCurrency(amount) },
            { label: 'To Account:', value: `${credited.name} - ${credited.accountNumber}` },
            { label: 'New Balance:', value: formatCurrency(credited.balance + amount), color: 'success' },
          ]}
        />
      )}
      {isOffered && (
        <SwitchRow
          label="Track interest expenses for this liability"
          badge={`${rate}% interest rate`}
          hint="Track interest payments as expenses for this liability."
          {...form.field('tracksInterest')}
        />
      )}
      {isOffered && form.values.tracksInterest && (
        <>
          <ExpenseTypeChoice {...form.field('expenseTypeId')} />
          {expenseType && (
            <InfoBox text={`Interest payments will be recorded as "${expenseType.name}" expenses.`} />
          )}
        </>
      )}
    </FormSection>
  );
}
