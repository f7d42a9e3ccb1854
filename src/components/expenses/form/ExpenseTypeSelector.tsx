import { WithExpenseTypes } from '@/components/shared/expenses/WithExpenseTypes';
import { PickerField } from '@/components/ui/fields/PickerField';
import type { ExpenseType } from '@/domain/expenses/expense';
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

export function ExpenseTypeSelector({ types, value, onChange, error, readOnly }: ExpenseTypeSelectorProps) {
  const { formatCurrency } = useCurrency();

  function choose(chosenId: string) {
    const type = types.find(({ id }) => id === chosenId);
    if (type) onChange(type);
  }

  return (
    <WithExpenseTypes
      label={LABEL}
      missingText="An expense type is needed first, such as rent or fuel."
      onCreated={onChange}
    >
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
    </WithExpenseTypes>
  );
}
