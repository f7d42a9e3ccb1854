import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { DialogText } from '@/components/ui/overlay/DialogCard';
import { ConfirmDialog } from '@/components/ui/sheets/ConfirmDialog';
import { Text } from '@/components/ui/Text';
import { amountOwed } from '@/domain/customers/creditFigures';
import type { Customer } from '@/domain/customers/customer';
import { fullNameOf } from '@/domain/shared/people';
import { showToast } from '@/stores/core/overlays';

interface DeleteCustomerModalProps {
  customer: Customer;
  /** Deletes the customer. When it fails, the dialog says why and stays. */
  onConfirm: () => Promise<unknown>;
  onClose: () => void;
}

/** Asks before a customer is deleted. Its warnings don't stand in the way. */
export function DeleteCustomerModal({ customer, onConfirm, onClose }: DeleteCustomerModalProps) {
  const sales = customer.salesHistory.length;
  return (
    <ConfirmDialog
      title="Delete Customer"
      subject={customer.id}
      icon="trash-outline"
      accent="danger"
      confirmText="Delete"
      fallback="Failed to delete customer"
      onConfirm={async () => {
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
      {amountOwed(customer, 'currentOnly') > 0 && (
        <Text preset="bodySmall" color="danger">
          ⚠️ This customer has an outstanding credit. Consider settling before deletion.
        </Text>
      )}
    </ConfirmDialog>
  );
}
