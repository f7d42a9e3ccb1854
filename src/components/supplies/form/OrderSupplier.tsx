import { useState } from 'react';
import { describeSupplier } from '@/components/shared/search/SupplierSearch';
import { SupplierFormModal } from '@/components/suppliers/SupplierFormModal';
import { ListPick } from '@/components/ui/fields/search/ListPick';
import { sameId } from '@/domain/identifier';
import type { Supplier } from '@/domain/suppliers/supplier';
import type { OrderType } from '@/domain/supplies/orderForm';
import { useSuppliers } from '@/hooks/suppliers/useSuppliers';
import { useAllSuppliers } from '@/hooks/supplies/useOrderChoices';
import { counted } from '@/utils/values/texts';
import type { OrderFormState } from './useOrderForm';

const TEXTS = {
  supply: {
    label: 'Supplier Information',
    placeholder: 'Search by business name, contact name, or phone...',
  },
  return: { label: 'Return To', placeholder: 'Search supplier to return products to...' },
};

/** The order's supplier, from a local search of all suppliers, or newly created. */
export function OrderSupplier({ form, orderType }: { form: OrderFormState; orderType: OrderType }) {
  const suppliers = useAllSuppliers();
  const { createSupplier } = useSuppliers();
  const [missing, setMissing] = useState<string | null>(null);
  const [created, setCreated] = useState<Supplier[]>([]);
  const { supplier: chosen, notes } = form.values;
  // A supplier's credit can't pay for another's goods.
  function choose(supplier: Supplier | null) {
    const isSame = sameId(supplier?.id, chosen?.id);
    form.change({ supplier, notes: isSame ? notes : [] });
  }
  // Available as soon as the service has responded, or users might create it again while the list reloads.
  const isNew = ({ id }: Supplier) => id !== '' && !suppliers.data?.some((known) => sameId(known.id, id));
  const offered = suppliers.data && [...created.filter(isNew), ...suppliers.data];
  return (
    <>
      <ListPick
        {...TEXTS[orderType]}
        noun="suppliers"
        icon="business-outline"
        leastLength={2}
        items={offered}
        isPart={suppliers.isLoading}
        failure={suppliers.failure?.message}
        onRetry={suppliers.reload}
        searchIn={({ businessName, fName, lName, phone }) => [businessName, fName, lName, phone]}
        describe={describeSupplier}
        countText={(count) => `Found ${counted(count, 'supplier')}`}
        chosen={chosen}
        onPick={choose}
        onRemove={() => choose(null)}
        onCreate={setMissing}
        createNote="Supplier not found - Click to create new supplier"
        readOnly={form.isBusy}
      />
      <SupplierFormModal
        visible={missing !== null}
        searched={missing ?? ''}
        onSubmit={async ([contact]) => {
          const supplier = await createSupplier(contact);
          setCreated((former) => [...former, supplier]);
          suppliers.reload();
        }}
        onClose={() => setMissing(null)}
      />
    </>
  );
}
