import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { CloseButton } from '@/components/ui/sheets/CloseButton';
import { Sheet } from '@/components/ui/sheets/Sheet';
import type { Supply } from '@/domain/supplies/supply';
import { amountDue, payableAmount } from '@/domain/supplies/supplyRules';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useNewestOrder } from '@/hooks/supplies/useNewestOrder';
import { roundMoney } from '@/utils/values/money';
import { noAccountsText } from '../accountTexts';
import { type PaymentTexts, SupplyPaymentSheet } from './SupplyPaymentSheet';

interface PaymentProps {
  supply: Supply;
  /** Called when the supply is paid, before `onClose`. */
  onSuccess: () => void;
  onClose: () => void;
}

type ModalProps = Omit<PaymentProps, 'supply'> & { visible: boolean; supply: Supply | null | undefined };

/** The form to pay a credit supply, from its row or its details. It is reset whenever it opens. */
export function PaymentTypeModal({ visible, supply, ...props }: ModalProps) {
  return visible && supply ? <Payment key={supply.id} supply={supply} {...props} /> : null;
}

const TITLE = 'Update Payment Type';

const fromAccount = (kind: 'bank' | 'pos') => ({
  accounts: { label: 'Select Account', empty: noAccountsText(kind) },
  enough: (balance: string) => `Sufficient balance: ${balance}`,
  short: (balance: string, needed: string) =>
    `Insufficient balance! Available: ${balance}, Required: ${needed}`,
});

const METHODS: PaymentTexts['methods'] = {
  cash: {
    title: 'Cash Withdrawal',
    note: 'Pay from cash account',
    enough: (balance) => `Cash balance: ${balance}`,
    short: (balance, needed) => `Insufficient cash! Available: ${balance}, Required: ${needed}`,
  },
  bank: { title: 'Bank Transfer', note: 'Transfer from bank account', ...fromAccount('bank') },
  pos: { title: 'Card Payment (POS)', note: 'Process card payment via POS terminal', ...fromAccount('pos') },
};

const typeLabel = (type: string) =>
  Object.entries(METHODS).find(([kind]) => type === `${kind} withdrawal`)?.[1].title ?? type;

function Payment({ onSuccess, onClose, ...props }: PaymentProps) {
  const { record: supply, ...restsOn } = useNewestOrder(props.supply);
  const { formatCurrency } = useCurrency();
  const payable = payableAmount(supply);
  const credit = roundMoney(supply.totalAmount - payable);
  const figures = (
    <Card>
      <DetailsRows
        isCompact
        rows={[
          { label: 'Supply ID:', value: supply.id },
          { label: 'Supplier:', value: supply.suppliedBy },
          { label: 'Original Amount:', value: formatCurrency(supply.totalAmount) },
          credit > 0 && {
            label: 'Credit Note Applied:',
            value: `-${formatCurrency(credit)}`,
            color: 'warning',
          },
          {
            label: 'Payable Amount:',
            value: formatCurrency(amountDue(supply)),
            color: 'success',
            isStrong: true,
          },
          {
            label: 'Current Payment Type:',
            value: <Badge label={typeLabel(supply.paymentType)} color="primary" isCapitalized />,
          },
        ]}
      />
    </Card>
  );

  if (payable <= 0) {
    return (
      <Sheet title={TITLE} onClose={onClose} footer={<CloseButton onPress={onClose} />}>
        {figures}
        {credit > 0 && (
          <InfoBox
            icon="checkmark-circle-outline"
            color="success"
            text="Fully paid by credit note - No payment needed"
          />
        )}
      </Sheet>
    );
  }

  const covered = credit > 0 ? ` (${formatCurrency(credit)} covered by credit note)` : '';
  const texts: PaymentTexts = {
    title: TITLE,
    label: 'Select New Payment Type',
    methods: METHODS,
    describeAccount: ({ name, accountNumber }, balance) => ({
      title: name,
      note: accountNumber && `#${accountNumber}`,
      value: `Balance: ${balance}`,
    }),
    accountsFailed: "Couldn't load accounts. Check your connection.",
    warning: (method) =>
      `Updating the payment type will process a ${method} for the payable amount of ${formatCurrency(payable)}.${covered} This action cannot be undone.`,
  };
  return (
    <SupplyPaymentSheet
      supply={supply}
      restsOn={restsOn}
      texts={texts}
      closesAfter={1000}
      onSuccess={onSuccess}
      onClose={onClose}
    >
      {figures}
    </SupplyPaymentSheet>
  );
}
