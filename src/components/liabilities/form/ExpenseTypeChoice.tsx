import { useLayoutEffect } from 'react';
import { ChoiceRows } from '@/components/ui/fields/choices/ChoiceRow';
import { Field } from '@/components/ui/fields/Field';
import { ChoicesFailed, ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { Text } from '@/components/ui/Text';
import { useExpenses } from '@/hooks/expenses/useExpenses';

interface ExpenseTypeChoiceProps {
  /** The chosen type's id. */
  value: string;
  onChange: (id: string) => void;
  error?: string;
  readOnly?: boolean;
}

const LABEL = 'Expense Type for Interest *';

/** Under which type interest is recorded. It loads the types when it appears. */
export function ExpenseTypeChoice({ value, onChange, error, readOnly }: ExpenseTypeChoiceProps) {
  const { expenseTypes, fetchExpenseTypes, loading, error: loadError } = useExpenses();
  useLayoutEffect(() => {
    fetchExpenseTypes();
  }, [fetchExpenseTypes]);

  function choices() {
    const options = expenseTypes.map(({ id, name }) => ({ key: id, title: name }));
    if (options.length > 0)
      return (
        <ChoiceRows label={LABEL} options={options} value={value} onChange={onChange} readOnly={readOnly} />
      );
    if (loading) return <ChoicesLoading text="Loading expense types..." />;
    if (loadError) return <ChoicesFailed text={loadError} onRetry={fetchExpenseTypes} />;
    return (
      <Text preset="bodySmall" color="medium">
        No expense types found
      </Text>
    );
  }

  return (
    <Field label={LABEL} error={error}>
      {choices()}
    </Field>
  );
}
