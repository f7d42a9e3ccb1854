import { useLayoutEffect } from 'react';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { Field } from '@/components/ui/fields/Field';
import { ChoicesFailed, ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { PickerField } from '@/components/ui/fields/PickerField';
import type { ExpenseType } from '@/domain/expenses/expense';
import { useExpenses } from '@/hooks/expenses/useExpenses';
import { useCurrency } from '@/hooks/session/useCurrency';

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
  const { fetchExpenseTypes, loading, error: loadError } = useExpenses();
  useLayoutEffect(() => {
    fetchExpenseTypes();
  }, [fetchExpenseTypes]);

  if (types.length === 0) {
    return (
      <Field label={LABEL}>
        {loading ? (
          <ChoicesLoading text="Loading expense types..." />
        ) : loadError ? (
          <ChoicesFailed text={loadError} onRetry={fetchExpenseTypes} />
        ) : (
          <InfoBox text="No expense types available" color="warning" />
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
