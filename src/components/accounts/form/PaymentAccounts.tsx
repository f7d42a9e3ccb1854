import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { WithAccounts } from '@/components/shared/accounts/WithAccounts';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { Chip } from '@/components/ui/fields/choices/Chip';
import { ChipRow } from '@/components/ui/fields/choices/ChipRow';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { Field } from '@/components/ui/fields/Field';
import type { AccountKind, AccountSummary } from '@/domain/accounts/account';
import { findAccount } from '@/domain/accounts/accountChoice';
import { KIND_NAMES, kindsOf, type PaymentValues, TRANSFER_TYPES } from '@/domain/accounts/paymentForm';
import type { Form } from '@/hooks/data/forms/useForm';
import { useCurrency } from '@/hooks/session/useCurrency';
import { ACCOUNT_TEXTS } from '../accountTexts';

interface FormPart {
  form: Form<PaymentValues>;
}

const ACCOUNT_TYPES = [
  { value: 'cash', label: 'Cash' },
  { value: 'debt', label: 'Debt' },
  { value: 'bank', label: 'Bank' },
  { value: 'pos', label: 'Pos' },
] as const;

const TRANSFERS = TRANSFER_TYPES.map((value) => ({
  value,
  label: kindsOf(value)
    .map((kind) => KIND_NAMES[kind])
    .join(' → '),
}));

/** The account of a deposit or withdrawal. */
export function PaymentAccount({ form }: FormPart) {
  const kind = form.values.accountType;
  return (
    <>
      <ChoiceChips label="Account Type" options={ACCOUNT_TYPES} isShared {...form.field('accountType')} />
      {kind === 'cash' || kind === 'debt' ? (
        <WithAccounts />
      ) : (
        <AccountChoice
          form={form}
          name="account"
          kind={kind}
          label={kind === 'bank' ? 'Bank Account' : 'POS Terminal'}
        />
      )}
    </>
  );
}

/** The two accounts of a transfer. */
export function TransferAccounts({ form, summary }: FormPart & { summary: AccountSummary | null }) {
  const { formatCurrency } = useCurrency();
  const [from, to] = kindsOf(form.values.transferType);
  const target = findAccount(summary, to);
  const name = KIND_NAMES[to];
  return (
    <>
      <TransferTypes form={form} />
      <WithAccounts>
        <AccountChoice form={form} name="source" kind={from} label="Source Account" />
        <AccountChoice form={form} name="destination" kind={to} label="Destination Account" />
        {(to === 'cash' || to === 'debt') && (
          <Field label={`Destination ${name} Account`}>
            <InfoBox
              text={
                target
                  ? `${name} Account - Balance: ${formatCurrency(target.balance)}`
                  : `${name} account not found`
              }
            />
          </Field>
        )}
      </WithAccounts>
    </>
  );
}

function TransferTypes({ form }: FormPart) {
  const field = form.field('transferType');
  const label = 'Transfer Type';
  return (
    <Field label={label}>
      <ChipRow label={label}>
        {TRANSFERS.map(({ value, label: text }) => (
          <Chip
            key={value}
            label={text}
            isChosen={value === field.value}
            disabled={field.readOnly}
            onPress={() => field.onChange(value)}
          />
        ))}
      </ChipRow>
    </Field>
  );
}

interface AccountChoiceProps extends FormPart {
  name: 'account' | 'source' | 'destination';
  kind: AccountKind;
  label: string;
}

/** There is only one cash and one debt account. */
function AccountChoice({ form, name, kind, label }: AccountChoiceProps) {
  const { value: chosen, onChange, readOnly } = form.field(name);
  if (kind === 'cash' || kind === 'debt') return null;
  return (
    <AccountPicker
      label={label}
      kinds={[kind]}
      value={chosen[kind] ?? ''}
      onChange={(id) => onChange({ ...chosen, [kind]: id })}
      emptyText={ACCOUNT_TEXTS[kind].none}
      readOnly={readOnly}
    />
  );
}
