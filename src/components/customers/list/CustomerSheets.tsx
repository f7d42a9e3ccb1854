import type { Customer } from '@/domain/customers/customer';
import { useCustomers } from '@/hooks/customers/useCustomers';
import { CustomerFormModal } from '../CustomerFormModal';
import { CustomerDetailsScreen } from '../details/CustomerDetailsScreen';
import { DeleteCustomerModal } from './DeleteCustomerModal';

export type OpenSheet = { sheet: 'create' } | { sheet: 'edit' | 'delete' | 'details'; customer: Customer };

/** The sheets of the customers screen. */
export function CustomerSheets({ opened, onClose }: { opened: OpenSheet; onClose: () => void }) {
  const { createCustomer, updateCustomer, deleteCustomer } = useCustomers();
  if (opened.sheet === 'create') return <CustomerFormModal onSubmit={createCustomer} onClose={onClose} />;

  const { sheet, customer } = opened;
  if (sheet === 'details')
    return <CustomerDetailsScreen customerId={customer.id} prefill={customer} onClose={onClose} />;
  return sheet === 'edit' ? (
    <CustomerFormModal
      key={customer.id}
      customer={customer}
      onSubmit={(input) => updateCustomer(customer.id, input)}
      onClose={onClose}
    />
  ) : (
    <DeleteCustomerModal
      customer={customer}
      onConfirm={() => deleteCustomer(customer.id)}
      onClose={onClose}
    />
  );
}
