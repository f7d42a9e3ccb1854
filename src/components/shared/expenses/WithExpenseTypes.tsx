import { type ReactNode, useState } from 'react';
import { ExpenseTypeModal } from '@/components/expenses/form/ExpenseTypeModal';
import { Button } from '@/components/ui/Button';
import { Field } from '@/components/ui/fields/Field';
import { ChoicesFailed, ChoicesLoading, ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import type { ExpenseType } from '@/domain/expenses/expense';
import { may } from '@/domain/session/rights';
import { reloadWhatIsShown } from '@/hooks/data/forms/reloadWhatIsShown';
import { useExpenses, useExpenseTypes } from '@/hooks/expenses/useExpenses';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/ui/overlays';

const CREATE = 'Create Expense Type';

interface WithExpenseTypesProps {
  /** The label of the field, which the children render. */
  label: string;
  /** Shown if there are none. */
  missingText: string;
  /** Users may also create a type if there are some already. */
  offersMore?: boolean;
  readOnly?: boolean;
  /** Called with the new type. */
  onCreated: (type: ExpenseType) => void;
  children: ReactNode;
}

/**
 * Reloads the expense types on mount, and renders the field for them if there are any. New shops can create
 * their first type here.
 */
export function WithExpenseTypes({
  label,
  missingText,
  offersMore,
  readOnly,
  onCreated,
  children,
}: WithExpenseTypesProps) {
  const { expenseTypes, failure, isLoading, reload } = useExpenseTypes();
  const { createExpenseType } = useExpenses();
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);
  const create = may(role, 'changeExpenseType') ? () => setIsCreating(true) : undefined;

  async function handleCreateExpenseType(name: string, description: string) {
    const id = await createExpenseType(name, description);
    showToast('Expense type created successfully');
    reloadWhatIsShown();
    if (id) onCreated({ id, name, description });
  }

  function status() {
    if (isLoading) return <ChoicesLoading text="Loading expense types..." />;
    if (failure) return <ChoicesFailed text={failure.message} onRetry={reload} />;
    return <ChoicesMissing text={missingText} createText={CREATE} onCreate={create} />;
  }

  return (
    <>
      {expenseTypes.length > 0 ? children : <Field label={label}>{status()}</Field>}
      {expenseTypes.length > 0 && offersMore && create && (
        <Button kind="outline" icon="add" title={CREATE} onPress={create} disabled={readOnly} />
      )}
      {isCreating && (
        <ExpenseTypeModal visible onSubmit={handleCreateExpenseType} onClose={() => setIsCreating(false)} />
      )}
    </>
  );
}
