import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { choicesOf } from '@/components/shared/registers/choices';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { FREQUENCIES } from '@/domain/assets/asset';
import { type AssetFormValues, assetInput } from '@/domain/assets/assetForm';
import type { Form } from '@/hooks/data/forms/useForm';
import { useCurrency } from '@/hooks/session/useCurrency';

/** The amount, frequency and source of automatic contributions. */
export function ContributionFields({ form }: { form: Form<AssetFormValues> }) {
  const { formatCurrency } = useCurrency();
  const { contribution_amount: amount, linked_account_id } = assetInput(form.values);
  const frequency = form.field('contribution_frequency');
  return (
    <>
      <AccountPicker
        label="Linked Account *"
        kinds={['bank', 'pos']}
        describe={({ name, accountNumber }, balance) => ({
          title: name,
          note: `${accountNumber} • Balance: ${balance}`,
        })}
        emptyText="No bank or POS accounts available"
        {...form.field('linked_account_id')}
      />
      <ChoiceChips label="Frequency *" options={choicesOf<string>(FREQUENCIES)} {...frequency} />
      <FieldRow fieldWidth={140}>
        <NumberField label="Amount *" placeholder="0.00" {...form.field('contribution_amount')} />
        <NumberField
          label="Interest Rate (% p.a.)"
          placeholder="e.g., 5.5"
          isMeasure
          {...form.field('interest_rate')}
        />
      </FieldRow>
      <DateField label="Maturity Date" {...form.field('maturity_date')} />
      {amount !== undefined && linked_account_id !== '' && !form.errors.linked_account_id && (
        <InfoBox
          text={`This asset will contribute ${formatCurrency(amount)} ${frequency.value} from the selected account.`}
        />
      )}
    </>
  );
}
