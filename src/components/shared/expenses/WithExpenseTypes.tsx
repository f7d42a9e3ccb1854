import { type ReactNode, useState } from 'react';
import { ExpenseTypeModal } from '@/components/expenses/form/ExpenseTypeModal';
import { Field } from '@/components/ui/fields/Field';
import { ChoicesFailed, ChoicesLoading, ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import type { ExpenseType } from '@/domain/expenses/expense';
import { may } from '@/domain/session/rights';
import { reloadWhatIsShown } from '@/hooks/data/forms/reloadWhatIsShown';
import { useExpenses, useExpenseTypes } from '@/hooks/expenses/useExpenses';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/core/overlays';

interface WithExpenseTypesProps {
  /** Of the field, which the children draw themselves. */
  label: string;
  /** Said while there are none. */
  missingText: string;
  /** Hears of the first type, which leaves nothing else to choose. */
  onCreated: (type: ExpenseType) => void;
  children: ReactNode;
}

/**
 * Loads the expense types anew when it appears, and draws the field that offers them once there are any. A new shop
 * creates its first here.
 */
export function WithExpenseTypes({ label, missingText, onCreated, children }: WithExpenseTypesProps) {
  const { expenseTypes, failure, isLoading, reload } = useExpenseTypes();
  const { createExpenseType } = useExpenses();
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);

  async function handleCreateExpenseType(name: string, description: string) {
    const id = await createExpenseType(name, description);
    showToast('Expense type created successfully');
    reloadWhatIsShown();
    if (id) onCreated({ id, name, description });
  }

  function status() {
    if (isLoading) return <ChoicesLoading text="Loading expense types..." />;
    if (failure) return <ChoicesFailed text={failure.message} onRetry={reload} />;
    return (
      <ChoicesMissing
        text={missingText}
        createText="Create Expense Type"
        onCreate={may(role, 'changeExpenseType') ? () => setIsCreating(true) : undefined}
      />
    );
  }

  return (
    <>
      {expenseTypes.length > 0 ? children : <Field label={label}>{status()}</Field>}
      {isCreating && (
        <ExpenseTypeModal visible onSubmit={handleCreateExpenseType} onClose={() => setIsCreating(false)} />
      )}
    </>
  );
}
