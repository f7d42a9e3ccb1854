import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { FieldRow, FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Service } from '@/domain/services/service';
import { serviceFormErrors, serviceFormValues, serviceInput } from '@/domain/services/serviceForm';
import { useForm } from '@/hooks/data/forms/useForm';
import { useServices } from '@/hooks/services/useServices';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/ui/overlays';

/** The form to create or edit a service of the catalogue. Only mount it while it is open. */
export function ServiceForm({ service, onClose }: { service?: Service; onClose: () => void }) {
  const { tenantId, subLocationId } = useSignedIn();
  const { createService, updateService, loadService } = useServices();
  const form = useForm({
    initial: serviceFormValues(service),
    edits: service && {
      shown: service,
      read: () => loadService(service.id),
      valuesOf: serviceFormValues,
    },
    validate: serviceFormErrors,
    submit: async (values, newest) => {
      const request = { tenantId, subLocationId, service: serviceInput(values, newest?.categories) };
      await (service ? updateService({ ...request, serviceId: service.id }) : createService(request));
      showToast(service ? 'Service updated successfully!' : 'Service created successfully!');
    },
    closing: { after: 600, close: onClose },
  });

  return (
    <FormSheet
      title={service ? 'Edit Service' : 'New Service'}
      submitText={service ? 'Update Service' : 'Create Service'}
      form={form}
      onClose={onClose}
    >
      <FormSection title="Basic Information">
        <TextField label="Service Name *" placeholder="e.g., Haircut, Car Wash" {...form.field('name')} />
        <TextField
          label="Description"
          placeholder="Brief description of the service"
          multiline
          {...form.field('description')}
        />
        <TextField
          label="Categories"
          placeholder="Beauty, Wellness, etc. (comma separated)"
          hint="Separate multiple categories with commas"
          {...form.field('categories')}
        />
      </FormSection>
      <FormSection title="Pricing & Duration">
        <FieldRow fieldWidth={140}>
          <NumberField label="Price *" placeholder="0.00" {...form.field('price')} />
          <NumberField label="Duration (mins) *" placeholder="30" isWhole {...form.field('duration')} />
        </FieldRow>
      </FormSection>
      <FormSection title="Status">
        <SwitchRow
          label="Active"
          hint="Inactive services won't appear when rendering"
          {...form.field('isActive')}
        />
      </FormSection>
    </FormSheet>
  );
}
