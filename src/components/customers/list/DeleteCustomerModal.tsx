import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { DialogText } from '@/components/ui/overlay/DialogCard';
import { ConfirmDialog } from '@/components/ui/sheets/ConfirmDialog';
import { Text } from '@/components/ui/Text';
import { amountOwed } from '@/domain/customers/creditFigures';
import type { Customer } from '@/domain/customers/customer';
import { fullNameOf } from '@/domain/shared/people';
import { loadCustomer } from '@/hooks/customers/useCustomers';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useCurrency } from '@/hooks/session/useCurrency';
import { showToast } from '@/stores/ui/overlays';
import { toCents } from '@/utils/values/money';

interface DeleteCustomerModalProps {
  customer: Customer;
  /** Deletes the customer. If it throws, the dialog stays open and shows the error. */
  onConfirm: () => Promise<unknown>;
  onClose: () => void;
}

const owes = (customer: Customer) => amountOwed(customer, 'currentOnly') > 0;

/** Asks before a customer is deleted. The warnings don't prevent it, but have to be seen. */
export function DeleteCustomerModal({ customer: listed, onConfirm, onClose }: DeleteCustomerModalProps) {
  // The list may be older than another user's sale on credit.
  const { record: customer, look } = useNewestRecord(listed, {
    read: () => loadCustomer(listed.id),
    figures: (newest) => [owes(newest), toCents(newest.wallet_balance)],
    opensStale: true,
  });
  const { formatCurrency } = useCurrency();
  const sales = customer.salesHistory.length;
  return (
    <ConfirmDialog
      title="Delete Customer"
      subject={customer.id}
      icon="trash-outline"
      accent="danger"
      confirmText="Delete"
      onConfirm={async () => {
        await look();
        await onConfirm();
        showToast('Customer deleted successfully');
        onClose();
      }}
      onClose={onClose}
    >
      <DialogText>{`Are you sure you want to delete "${fullNameOf(customer)}"?`}</DialogText>
      <DetailsRows
        rows={[
          { label: 'Phone:', value: customer.phone },
          { label: 'Address:', value: customer.address },
        ]}
        isCompact
      />
      {sales > 0 && (
        <Text preset="bodySmall" color="warning">
          {`⚠️ This customer has ${sales} sales record(s). Deleting will remove their purchase history.`}
        </Text>
      )}
      {owes(customer) && (
        <Text preset="bodySmall" color="danger">
          ⚠️ This customer has an outstanding credit. Consider settling before deletion.
        </Text>
      )}
      {customer.wallet_balance > 0 && (
        <Text preset="bodySmall" color="danger">
          {`⚠️ ${formatCurrency(customer.wallet_balance)} of this customer's money is in the wallet and will be lost.`}
        </Text>
      )}
    </ConfirmDialog>
  );
}
