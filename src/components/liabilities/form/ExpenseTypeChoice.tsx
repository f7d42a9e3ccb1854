import { WithExpenseTypes } from '@/components/shared/expenses/WithExpenseTypes';
import { ChoiceRows } from '@/components/ui/fields/choices/ChoiceRow';
import { Field } from '@/components/ui/fields/Field';
import { useExpenses } from '@/hooks/expenses/useExpenses';

interface ExpenseTypeChoiceProps {
  /** The chosen type's id. */
  value: string;
  onChange: (id: string) => void;
  error?: string;
  readOnly?: boolean;
}

const LABEL = 'Expense Type for Interest *';

/** The expense type for the interest. */
export function ExpenseTypeChoice({ error, ...choice }: ExpenseTypeChoiceProps) {
  const { expenseTypes } = useExpenses();
  const options = expenseTypes.map(({ id, name }) => ({ key: id, title: name }));
  return (
    <WithExpenseTypes
      label={LABEL}
      missingText="No expense types found"
      offersMore
      readOnly={choice.readOnly}
      onCreated={({ id }) => choice.onChange(id)}
    >
      <Field label={LABEL} error={error}>
        <ChoiceRows label={LABEL} options={options} {...choice} />
      </Field>
    </WithExpenseTypes>
  );
}
