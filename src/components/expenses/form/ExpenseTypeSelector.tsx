import { useLayoutEffect, useState } from 'react';
import { Field } from '@/components/ui/fields/Field';
import { ChoicesFailed, ChoicesLoading, ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import { PickerField } from '@/components/ui/fields/PickerField';
import type { ExpenseType } from '@/domain/expenses/expense';
import { may } from '@/domain/session/rights';
import { useExpenses } from '@/hooks/expenses/useExpenses';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/core/overlays';
import { ExpenseTypeModal } from './ExpenseTypeModal';

interface ExpenseTypeSelectorProps {
  types: readonly ExpenseType[];
  /** The chosen type's id. */
  value: string;
  onChange: (type: ExpenseType) => void;
  error?: string;
  readOnly?: boolean;
}

const LABEL = 'Expense Type *';

/** Has the types loaded anew when it appears. Types that couldn't be loaded never look like none. */
export function ExpenseTypeSelector({ types, value, onChange, error, readOnly }: ExpenseTypeSelectorProps) {
  const { formatCurrency } = useCurrency();
  const { fetchExpenseTypes, createExpenseType, loading, error: loadError } = useExpenses();
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);
  useLayoutEffect(() => {
    fetchExpenseTypes();
  }, [fetchExpenseTypes]);

  async function handleCreateExpenseType(name: string, description: string) {
    await createExpenseType(name, description);
    showToast('Expense type created successfully');
  }

  if (types.length === 0 || isCreating) {
    return (
      <Field label={LABEL}>
        {loading ? (
          <ChoicesLoading text="Loading expense types..." />
        ) : loadError ? (
          <ChoicesFailed text={loadError} onRetry={fetchExpenseTypes} />
        ) : (
          <ChoicesMissing
            text="An expense type is needed first, such as rent or fuel."
            createText="Create Expense Type"
            onCreate={may(role, 'changeExpenseType') ? () => setIsCreating(true) : undefined}
          />
        )}
        {isCreating && (
          <ExpenseTypeModal visible onSubmit={handleCreateExpenseType} onClose={() => setIsCreating(false)} />
        )}
      </Field>
    );
  }

  function choose(chosenId: string) {
    const type = types.find(({ id }) => id === chosenId);
    if (type) onChange(type);
  }

  return (
    <PickerField
      label={LABEL}
      title="Select Expense Type"
      placeholder="Select Expense Type"
      options={types.map(({ id, name, balance }) => ({
        value: id,
        label: name,
        note: balance === undefined ? undefined : formatCurrency(balance),
      }))}
      value={value}
      onChange={choose}
      error={error}
      readOnly={readOnly}
    />
  );
}
