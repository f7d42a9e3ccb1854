import { Button } from '@/components/ui/Button';
import { FieldRow, FormSection } from '@/components/ui/fields/FormSection';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Supplier, SupplierContact } from '@/domain/suppliers/supplier';
import { supplierContact, validateSupplier } from '@/domain/suppliers/supplierForm';
import { useForm } from '@/hooks/data/forms/useForm';
import { useSuppliers } from '@/hooks/suppliers/useSuppliers';
import { alert, showToast } from '@/stores/ui/overlays';

interface SupplierFormModalProps {
  visible: boolean;
  /** The supplier to edit; undefined for a new one. */
  supplier?: Supplier | null;
  /** The search text without results that led here. */
  searched?: string;
  onClose: () => void;
  /** Saves the typed values, based on the newest record. If it throws, the form stays open with the error. */
  onSubmit: (suppliers: [SupplierContact], newest?: Supplier) => Promise<unknown>;
  /** The parent is busy, so submitting is disabled. */
  loading?: boolean;
  onSuccess?: (message: string) => void;
}

/** The form to create or edit a supplier. It is reset whenever it opens, and sends nothing itself. */
export function SupplierFormModal({ visible, ...props }: SupplierFormModalProps) {
  return visible ? <SupplierForm key={props.supplier?.id} {...props} /> : null;
}

function showBulkInfoModal() {
  alert(
    'Bulk Import Not Available',
    'Bulk creation and import of suppliers is only available on the web version. Please use the web application for bulk operations.',
  );
}

function SupplierForm(props: Omit<SupplierFormModalProps, 'visible'>) {
  const { supplier, searched = '', onClose, onSubmit, loading = false, onSuccess } = props;
  const { loadSupplier } = useSuppliers();
  const form = useForm({
    initial: supplier ? supplierContact(supplier) : { ...supplierContact(), businessName: searched },
    edits: supplier
      ? { shown: supplier, read: () => loadSupplier(supplier.id), valuesOf: supplierContact }
      : undefined,
    validate: validateSupplier,
    async submit(values, newest) {
      await onSubmit([values], newest);
      const message = `Supplier ${supplier ? 'updated' : 'created'} successfully!`;
      showToast(message);
      onSuccess?.(message);
    },
    closing: { after: 500, close: onClose },
  });
  return (
    <FormSheet
      title={supplier ? 'Edit Supplier' : 'New Supplier'}
      submitText={supplier ? 'Update Supplier' : 'Create Supplier'}
      cancelText="Cancel"
      form={{ ...form, isBusy: form.isBusy || loading }}
      onClose={onClose}
    >
      {!supplier && (
        <Button
          kind="link"
          icon="information-circle-outline"
          title="Bulk import only available on web"
          onPress={showBulkInfoModal}
        />
      )}
      <FormSection title="Business Information">
        <TextField
          label="Business Name *"
          placeholder="Enter business name"
          {...form.field('businessName')}
        />
      </FormSection>
      <FormSection title="Contact Person">
        <FieldRow fieldWidth={140}>
          <TextField label="First Name *" placeholder="First name" {...form.field('fName')} />
          <TextField label="Last Name *" placeholder="Last name" {...form.field('lName')} />
        </FieldRow>
        <FieldRow fieldWidth={220}>
          <TextField
            label="Email *"
            placeholder="supplier@example.com"
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            {...form.field('email')}
          />
          <TextField
            label="Phone *"
            placeholder="Phone number"
            keyboardType="phone-pad"
            {...form.field('phone')}
          />
        </FieldRow>
        <TextField label="Address *" placeholder="Enter full address" multiline {...form.field('address')} />
      </FormSection>
    </FormSheet>
  );
}
