import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { WithAccounts } from '@/components/shared/accounts/WithAccounts';
import { DiscountField } from '@/components/shared/bills/DiscountField';
import { roomForTax, TaxSwitch } from '@/components/shared/bills/TaxSwitch';
import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { FormSection } from '@/components/ui/fields/FormSection';
import { TextField } from '@/components/ui/fields/TextField';
import { Text } from '@/components/ui/Text';
import { kindOfPayment } from '@/domain/accounts/accountChoice';
import { availableText, creditFigures } from '@/domain/customers/creditFigures';
import {
  blockedCredit,
  type RenderEntries,
  type RenderSetting,
  renderTotals,
  resolveAccount,
  SERVICE_PAYMENTS,
  type ServicePaymentType,
} from '@/domain/services/renderForm';
import { isTaxed } from '@/domain/shared/checkout';
import type { Form } from '@/hooks/data/forms/useForm';

interface SectionProps {
  form: Form<RenderEntries>;
  setting: RenderSetting;
}

const METHODS = Object.entries(SERVICE_PAYMENTS).map(([value, { label }]) => ({
  value: value as ServicePaymentType,
  label,
}));

export function PaymentSection({ form, setting }: SectionProps) {
  const { tax, formatCurrency } = setting;
  const totals = renderTotals(form.values, tax);

  function chooseMethod(paymentType: ServicePaymentType) {
    if (paymentType === form.values.paymentType) return;
    const only = resolveAccount({ ...form.values, paymentType, accountId: '' }, setting.accounts);
    form.set('accountId', only?.id ?? '');
    form.set('paymentType', paymentType);
  }

  return (
    <FormSection title="Payment Details">
      <FiguresCard
        title="Order Summary"
        rows={[
          { label: 'Subtotal:', value: formatCurrency(totals.subtotal) },
          isTaxed(form.values, tax) && { label: `Tax (${tax.percent}%):`, value: formatCurrency(totals.tax) },
          { label: 'Discount:', value: <DiscountField {...form.field('discount')} /> },
          { label: 'Total:', value: formatCurrency(totals.total), color: 'primary', isStrong: true },
          roomForTax(form.values, tax),
        ]}
      />
      <TaxSwitch tax={tax} {...form.field('applyTax')} />
      <ChoiceChips
        label="Payment Method"
        options={METHODS}
        isShared
        {...form.field('paymentType')}
        onChange={chooseMethod}
      />
      <CreditBanner form={form} setting={setting} />
      <PaidInto form={form} setting={setting} />
      <TextField
        label="Description (Optional)"
        placeholder="Add notes..."
        multiline
        {...form.field('description')}
      />
    </FormSection>
  );
}

function CreditBanner({ form: { values }, setting: { tax, formatCurrency } }: SectionProps) {
  if (values.paymentType !== 'debt deposit' || !values.customer) return null;
  const { used, available, limit } = creditFigures(values.customer);
  const isBlocked = blockedCredit(values, tax) !== null;
  const figures = [
    `Used: ${formatCurrency(used)}`,
    `Available: ${availableText(limit, available, formatCurrency)}`,
    limit > 0 && `Limit: ${formatCurrency(limit)}`,
  ].filter(Boolean);
  return (
    <InfoBox
      icon="alert-circle"
      color={isBlocked ? 'danger' : 'warning'}
      text={`${isBlocked ? 'Credit limit will be exceeded' : 'Credit utilization'}\n${figures.join(' · ')}`}
    />
  );
}

function PaidInto({ form, setting }: SectionProps) {
  const { paymentType } = form.values;
  const kind = kindOfPayment(paymentType);
  const { label } = SERVICE_PAYMENTS[paymentType];
  const account = resolveAccount(form.values, setting.accounts);
  if (kind === 'bank' || kind === 'pos') {
    return (
      <AccountPicker
        isBill
        label={`Select ${label} Account`}
        kinds={[kind]}
        describe={({ name, accountNumber }) => ({
          title: accountNumber ? `${name} — ${accountNumber}` : name,
        })}
        emptyText={`No ${kind === 'bank' ? 'bank' : 'POS'} accounts configured. Please add one in settings.`}
        {...form.field('accountId')}
        value={account?.id ?? ''}
      />
    );
  }
  return (
    <WithAccounts billed={kind ?? undefined}>
      <Text preset="bodySmall" color={account ? 'medium' : 'danger'}>
        {account
          ? `Using ${label} Account (automatic)`
          : `⚠️ No ${label.toLowerCase()} account configured for this tenant.`}
      </Text>
    </WithAccounts>
  );
}
