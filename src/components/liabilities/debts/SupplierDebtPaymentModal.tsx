import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { type PaymentTexts, SupplyPaymentSheet } from '@/components/supplies/payment/SupplyPaymentSheet';
import { supplierOf } from '@/domain/liabilities/supplierDebt';
import type { Supply } from '@/domain/supplies/supply';
import { amountDue, payableAmount } from '@/domain/supplies/supplyRules';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useNewestOrder } from '@/hooks/supplies/useNewestOrder';
import { roundMoney } from '@/utils/values/money';

interface SupplierDebtPaymentModalProps {
  supplierDebt: Supply;
  /** Called when the debt is paid, before `onClose`. */
  onSuccess: () => void;
  onClose: () => void;
}

const short = (balance: string, needed: string) =>
  `Insufficient funds! Need ${needed} but only have ${balance}`;
const empty = 'No accounts available';

const TEXTS: PaymentTexts = {
  title: 'Pay Supplier Debt',
  label: 'Payment Method',
  methods: {
    cash: { title: 'Cash Withdrawal', short, enough: (balance) => `Available Cash Balance: ${balance}` },
    bank: { title: 'Bank Withdrawal', short, accounts: { label: 'Bank Account', empty } },
    pos: { title: 'POS Withdrawal', short, accounts: { label: 'POS Terminal', empty } },
  },
  describeAccount: ({ name, accountNumber }, balance) => ({
    title: `${name} - ${accountNumber}`,
    note: `Balance: ${balance}`,
  }),
  noAccount: 'Please select an account',
  warning: () => 'This will deduct funds from your selected account and cannot be undone.',
};

/** The form to pay a supply bought on credit, in full. Only mount it while it is open. */
export function SupplierDebtPaymentModal({ supplierDebt, ...sheet }: SupplierDebtPaymentModalProps) {
  const { record: debt, ...restsOn } = useNewestOrder(supplierDebt);
  const { formatCurrency } = useCurrency();
  const payable = payableAmount(debt);
  const total = debt.totalAmount || payable;
  const credit = roundMoney(total - payable);
  const success = `Payment of ${formatCurrency(payable)} completed successfully`;
  return (
    <SupplyPaymentSheet
      supply={debt}
      restsOn={restsOn}
      texts={{ ...TEXTS, success }}
      closesAfter={1500}
      {...sheet}
    >
      <FiguresCard
        title={supplierOf(debt)}
        rows={[
          { label: 'Transaction ID:', value: debt.id },
          { label: 'Original Amount:', value: formatCurrency(total) },
          credit > 0 && {
            label: 'Credit Note Applied:',
            value: `-${formatCurrency(credit)}`,
            color: 'success',
          },
          {
            label: 'Payable Amount:',
            value: formatCurrency(amountDue(debt)),
            color: 'danger',
            isStrong: true,
          },
        ]}
      />
    </SupplyPaymentSheet>
  );
}
