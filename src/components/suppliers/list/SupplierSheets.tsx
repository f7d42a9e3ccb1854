import { EmptyList } from '@/components/ui/list/EmptyList';
import { CloseButton } from '@/components/ui/sheets/CloseButton';
import { Sheet } from '@/components/ui/sheets/Sheet';
import type { Supplier, SupplierContact } from '@/domain/suppliers/supplier';
import { useSuppliers } from '@/hooks/suppliers/useSuppliers';
import { alertFailure } from '@/stores/ui/overlays';
import { SupplierDetailModal } from '../details/SupplierDetailModal';
import { SupplierFormModal } from '../SupplierFormModal';
import { DeleteSupplierModal } from './DeleteSupplierModal';

export type OpenSheet =
  | { sheet: 'create' | 'filter'; supplier?: undefined }
  | { sheet: 'details' | 'edit' | 'delete'; supplier: Supplier };

interface SupplierSheetsProps {
  opened: OpenSheet | null;
  open: (sheet: OpenSheet | null) => void;
  /** Reloads the list. */
  onChanged: () => void;
}

/** The sheets of the suppliers screen. */
export function SupplierSheets({ opened, open, onChanged }: SupplierSheetsProps) {
  const { createSupplier, updateSupplier, deleteSupplier } = useSuppliers();
  const { sheet, supplier } = opened ?? {};
  const close = () => open(null);

  function handleSaveSupplier([contact]: [SupplierContact], newest?: Supplier) {
    const saving = newest ? updateSupplier({ ...newest, ...contact }) : createSupplier(contact);
    return saving.then(onChanged, (failure) => {
      alertFailure(failure);
      throw failure;
    });
  }

  return (
    <>
      <SupplierFormModal
        visible={sheet === 'create' || sheet === 'edit'}
        supplier={supplier}
        onSubmit={handleSaveSupplier}
        onClose={close}
      />
      <SupplierDetailModal
        visible={sheet === 'details'}
        supplier={supplier}
        onEdit={supplier && (() => open({ sheet: 'edit', supplier }))}
        onRefresh={onChanged}
        onClose={close}
      />
      {sheet === 'delete' && supplier && (
        <DeleteSupplierModal
          supplier={supplier}
          onConfirm={() => deleteSupplier(supplier.id).then(onChanged)}
          onClose={close}
        />
      )}
      {sheet === 'filter' && (
        <Sheet title="Filter Suppliers" onClose={close} isCentred footer={<CloseButton onPress={close} />}>
          <EmptyList
            icon="funnel-outline"
            title="Filter options coming soon"
            text="Use search to find specific suppliers"
          />
        </Sheet>
      )}
    </>
  );
}
