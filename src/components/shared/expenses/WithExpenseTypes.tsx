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
  /** The label of the field, which the children render. */
  label: string;
  /** Shown if there are none. */
  missingText: string;
  /** Called with the first type, which is then the only choice. */
  onCreated: (type: ExpenseType) => void;
  children: ReactNode;
}

/**
 * Reloads the expense types on mount, and renders the field for them if there are any. New shops can create
 * their first type here.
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
