import { useRef } from 'react';
import { CustomerFormModal } from '@/components/customers/CustomerFormModal';
import { CustomerSearch } from '@/components/shared/search/CustomerSearch';
import type { SearchHandle } from '@/components/ui/fields/search/SearchPick';
import type { Customer } from '@/domain/customers/customer';
import { useCustomers } from '@/hooks/customers/useCustomers';
import { ActionCard } from '../ActionCard';
import { StepTitle } from '../StepTitle';
import { useCreation } from '../useCreation';
import type { SaleForm } from '../useSaleForm';

export function CustomerStep({ form }: { form: SaleForm }) {
  const { entries, change, showAlert } = form;
  const search = useRef<SearchHandle<Customer>>(null);
  const { createCustomer } = useCustomers();
  const creation = useCreation('Customer', createCustomer, search, showAlert);
  return (
    <>
      <StepTitle isFirst title="Select Customer" />
      <CustomerSearch
        ref={search}
        chosen={entries.saleCustomer}
        onPick={(saleCustomer) => change({ saleCustomer, isCustomerOfSale: false })}
        onRemove={() => change({ saleCustomer: null, isCustomerOfSale: false })}
        onCreate={creation.open}
      />
      {!entries.saleCustomer && (
        <ActionCard
          icon="walk-outline"
          title="Walk-in Customer"
          text="Continue as guest (no customer record)"
          onPress={form.handleWalkIn}
        />
      )}
      {creation.isOpen && <CustomerFormModal {...creation.form} />}
    </>
  );
}
