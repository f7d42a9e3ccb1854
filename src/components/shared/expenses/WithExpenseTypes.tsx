import { type ReactNode, useLayoutEffect, useState } from 'react';
import { ExpenseTypeModal } from '@/components/expenses/form/ExpenseTypeModal';
import { Field } from '@/components/ui/fields/Field';
import { ChoicesFailed, ChoicesLoading, ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import type { ExpenseType } from '@/domain/expenses/expense';
import { may } from '@/domain/session/rights';
import { reloadWhatIsShown } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { useExpenses } from '@/hooks/expenses/useExpenses';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/core/overlays';
import { useExpensesStore } from '@/stores/expenses/useExpensesStore';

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
  const { expenseTypes, fetchExpenseTypes, createExpenseType, loading, error } = useExpenses();
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);
  useLayoutEffect(() => {
    fetchExpenseTypes();
  }, [fetchExpenseTypes]);

  async function handleCreateExpenseType(name: string, description: string) {
    const createdId = await createExpenseType(name, description);
    showToast('Expense type created successfully');
    reloadWhatIsShown();
    // It has been loaded by now.
    const created = useExpensesStore.getState().expenseTypes.find(({ id }) => id === createdId);
    if (created) onCreated(created);
  }

  if (expenseTypes.length > 0 && !isCreating) return children;
  return (
    <Field label={label}>
      {loading ? (
        <ChoicesLoading text="Loading expense types..." />
      ) : error ? (
        <ChoicesFailed text={error} onRetry={fetchExpenseTypes} />
      ) : (
        <ChoicesMissing
          text={missingText}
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
