import type { ReactNode } from 'react';
import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { ACCOUNT_ICONS } from '@/components/shared/accounts/accountIcons';
import { BalanceNote } from '@/components/shared/accounts/BalanceNote';
import { WithAccounts } from '@/components/shared/accounts/WithAccounts';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoiceRows, type ChoiceTexts } from '@/components/ui/fields/choices/ChoiceRow';
import { Field } from '@/components/ui/fields/Field';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import { findAccount, isShort, type KindedAccount } from '@/domain/accounts/accountChoice';
import type { Supply } from '@/domain/supplies/supply';
import { amountDue } from '@/domain/supplies/supplyRules';
import { accountsAnew } from '@/hooks/accounts/accountsAnew';
import { useAccountSummary } from '@/hooks/accounts/useAccounts';
import { useMoneyForm } from '@/hooks/data/forms/useMoneyForm';
import type { MoneyBasis } from '@/hooks/data/useNewestRecord';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { usePurchaseOrder } from '@/hooks/supplies/usePurchaseOrder';
import { showToast } from '@/stores/core/overlays';
import { failureText } from '@/utils/failures/failures';

const KINDS = ['cash', 'bank', 'pos'] as const;

export type PayingKind = (typeof KINDS)[number];

/** The words for paying from one kind of account. Amounts arrive as the user reads them. */
interface MethodTexts extends ChoiceTexts {
  /** Above the bank accounts or card terminals, and what is said where there are none. */
  accounts?: { label: string; empty: string };
  enough?: (balance: string) => string;
  short: (balance: string, needed: string) => string;
}

export interface PaymentTexts {
  title: string;
  /** Above the three methods. */
  label: string;
  methods: Record<PayingKind, MethodTexts>;
  describeAccount: (account: KindedAccount, balance: string) => ChoiceTexts;
  accountsFailed?: string;
  /** Said of a press before an account is chosen. Without it the button is dead until then. */
  noAccount?: string;
  /** Above the buttons, given the chosen method's title. */
  warning: (method: string) => string;
  /** Said as soon as the payment has been made. */
  success?: string;
  failure: string;
}

/** After a lost answer it tells that the payment went through, and after a colleague's change what that was. */
const NOT_OWED = 'Nothing is owed for this supply any more.';

interface SupplyPaymentSheetProps {
  supply: Supply;
  restsOn: MoneyBasis;
  texts: PaymentTexts;
  /** How long it stays after the payment, in milliseconds. Then come `onSuccess` and `onClose`. */
  closesAfter: number;
  onSuccess: () => void;
  onClose: () => void;
  /** Says what is being paid. */
  children: ReactNode;
}

/** Pays a supply that was ordered on credit, all at once. Mount it only while it is open. */
export function SupplyPaymentSheet(props: SupplyPaymentSheetProps) {
  const { supply, restsOn, texts, closesAfter, onSuccess, onClose, children } = props;
  const due = amountDue(supply);
  const { tenantId, subLocationId } = useSignedIn();
  const { formatCurrency } = useCurrency();
  const { updatePaymentType } = usePurchaseOrder();
  const summary = useAccountSummary();

  const form = useMoneyForm<{ kind: PayingKind; accountId: string }>({
    restsOn,
    initial: { kind: 'cash', accountId: '' },
    validate: ({ kind, accountId }) =>
      kind === 'cash' || findAccount(summary, kind, accountId) ? {} : { accountId: texts.noAccount },
    steps({ kind, accountId }) {
      const paymentType = `${kind} withdrawal` as const;
      const request = { tenantId, subLocationId, supplyId: supply.id, paymentType };
      async function send() {
        const payer = findAccount(summary, kind, accountId);
        const newest = findAccount(await accountsAnew(summary, [payer]), kind, accountId);
        await updatePaymentType({
          ...request,
          accountNumber: kind === 'cash' ? 'cash' : newest?.accountNumber,
        });
      }
      return [{ name: 'payment', send }];
    },
    onBooked: () => texts.success && showToast(texts.success),
    onFailure: (failure) => showToast(failureText(failure, texts.failure), 'error'),
    closing: {
      after: closesAfter,
      close() {
        onSuccess();
        onClose();
      },
    },
  });
  const { kind, accountId } = form.values;
  const method = texts.methods[kind];
  const account = findAccount(summary, kind, accountId);
  const note = (
    <BalanceNote account={account} needed={due} shortText={method.short} enoughText={method.enough} />
  );

  return (
    <FormSheet
      title={texts.title}
      form={form}
      submitText={`Pay ${formatCurrency(due)}`}
      cancelText="Cancel"
      isIncomplete={due <= 0 ? NOT_OWED : account ? isShort(account, due) : !texts.noAccount}
      onClose={onClose}
    >
      {children}
      <Field label={texts.label}>
        <ChoiceRows
          label={texts.label}
          options={KINDS.map((key) => {
            const { title, note } = texts.methods[key];
            return { key, title, note, icon: ACCOUNT_ICONS[key] };
          })}
          value={kind}
          onChange={(chosen) => {
            form.set('kind', chosen);
            form.set('accountId', '');
          }}
          readOnly={form.isBusy}
        />
      </Field>
      {method.accounts ? (
        <>
          <AccountPicker
            {...form.field('accountId')}
            label={method.accounts.label}
            kinds={[kind]}
            needed={due}
            describe={texts.describeAccount}
            emptyText={method.accounts.empty}
            failedText={texts.accountsFailed}
          />
          {note}
        </>
      ) : (
        <WithAccounts failedText={texts.accountsFailed}>{note}</WithAccounts>
      )}
      <InfoBox icon="warning-outline" color="warning" text={texts.warning(method.title)} />
    </FormSheet>
  );
}
