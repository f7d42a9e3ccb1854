import { SupplierSearch } from '@/components/shared/search/SupplierSearch';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { DAMAGE_REASONS, type WriteOffValues } from '@/domain/damages/writeOffForm';
import type { Form } from '@/hooks/data/forms/useForm';

/** The supplier and the reason of a damage. */
export function DamageFields({ form }: { form: Form<WriteOffValues> }) {
  return (
    <>
      <SupplierSearch
        label="Select Supplier *"
        limit={5}
        // The service also searches the suppliers' contacts; here only the business name counts.
        offers={({ businessName }, text) => businessName.toLowerCase().includes(text.toLowerCase())}
        options={{ pause: 0 }}
        suggests
        chosen={form.values.supplier}
        onPick={(supplier) => form.set('supplier', supplier)}
        readOnly={form.isBusy}
      />
      <ChoiceChips label="Damage Reason *" options={DAMAGE_REASONS} {...form.field('reason')} />
    </>
  );
}
