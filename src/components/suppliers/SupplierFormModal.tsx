import { Button } from '@/components/ui/Button';
import { FieldRow, FormSection } from '@/components/ui/fields/FormSection';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Supplier, SupplierContact } from '@/domain/suppliers/supplier';
import { supplierContact, validateSupplier } from '@/domain/suppliers/supplierForm';
import { useForm } from '@/hooks/data/forms/useForm';
import { useSuppliers } from '@/hooks/suppliers/useSuppliers';
import { alert, showToast } from '@/stores/core/overlays';
import { failureText } from '@/utils/failures/failures';

interface SupplierFormModalProps {
  visible: boolean;
  /** The one to edit; without it the form is for a new supplier. */
  supplier?: Supplier | null;
  /** What was typed into the search that didn't find the new one. */
  searched?: string;
  onClose: () => void;
  /** Saves what was typed, as it was typed, onto the newest record. When it fails, the form says why and stays. */
  onSubmit: (suppliers: [SupplierContact], newest?: Supplier) => Promise<unknown>;
  /** The host is busy: nothing can be submitted. */
  loading?: boolean;
  onSuccess?: (message: string) => void;
}

/** Where a supplier is entered or edited. It fills itself anew each time it opens, and sends nothing itself. */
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
  const { readSupplier } = useSuppliers();
  const form = useForm({
    initial: supplier ? supplierContact(supplier) : { ...supplierContact(), businessName: searched },
    edits: supplier ? { read: () => readSupplier(supplier.id), valuesOf: supplierContact } : undefined,
    validate: validateSupplier,
    async submit(values, newest) {
      await onSubmit([values], newest);
      const message = `Supplier ${supplier ? 'updated' : 'created'} successfully!`;
      showToast(message);
      onSuccess?.(message);
    },
    onFailure: (failure) => showToast(failureText(failure, 'Failed to save supplier'), 'error'),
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
