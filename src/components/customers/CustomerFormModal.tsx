import { FieldRow, FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Customer, CustomerInput } from '@/domain/customers/customer';
import { customerFormOf, toCustomerInput, validateCustomerForm } from '@/domain/customers/customerForm';
import { useCustomers } from '@/hooks/customers/useCustomers';
import { useForm } from '@/hooks/data/forms/useForm';
import { showToast } from '@/stores/ui/overlays';

interface CustomerFormModalProps {
  /** The customer to edit; undefined for a new one. */
  customer?: Customer | null;
  onClose: () => void;
  /** Saves the customer. The form shows errors and stays open. */
  onSubmit: (input: CustomerInput) => Promise<unknown>;
  /** The parent is busy, so saving is disabled. */
  loading?: boolean;
  /** Called with the message that the user sees. */
  onSuccess?: (message: string) => void;
}

/** The form for customers. Only mount it while it is open. */
export function CustomerFormModal({
  customer,
  onClose,
  onSubmit,
  loading,
  onSuccess,
}: CustomerFormModalProps) {
  const { loadCustomer } = useCustomers();
  const form = useForm({
    initial: customerFormOf(customer),
    edits: customer
      ? { shown: customer, read: () => loadCustomer(customer.id), valuesOf: customerFormOf }
      : undefined,
    validate: validateCustomerForm,
    submit: async (values) => {
      await onSubmit(toCustomerInput(values));
      const message = `Customer ${customer ? 'updated' : 'created'} successfully!`;
      showToast(message);
      onSuccess?.(message);
    },
    closing: { after: 500, close: onClose },
  });

  return (
    <FormSheet
      title={customer ? 'Edit Customer' : 'New Customer'}
      form={form}
      isIncomplete={loading}
      submitText={customer ? 'Update Customer' : 'Create Customer'}
      onClose={onClose}
    >
      <FormSection title="Personal Information">
        <FieldRow fieldWidth={240}>
          <TextField
            label="First Name *"
            placeholder="Enter first name"
            autoCapitalize="words"
            {...form.field('fName')}
          />
          <TextField
            label="Last Name *"
            placeholder="Enter last name"
            autoCapitalize="words"
            {...form.field('lName')}
          />
        </FieldRow>
        <TextField
          label="Phone Number *"
          placeholder="Enter phone number"
          inputMode="tel"
          {...form.field('phone')}
        />
        <TextField label="Address *" placeholder="Enter full address" multiline {...form.field('address')} />
        <NumberField
          label="Credit Limit"
          placeholder="0.00"
          hint="Maximum amount this customer can owe on credit. 0 means no limit."
          {...form.field('credit_limit')}
        />
      </FormSection>
    </FormSheet>
  );
}
