import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { ExpenseType } from '@/domain/expenses/expense';
import { isNameTaken } from '@/domain/expenses/expenseForm';
import { useForm } from '@/hooks/data/forms/useForm';
import { useExpenses, useExpenseTypes } from '@/hooks/expenses/useExpenses';
import { alertFailure } from '@/stores/ui/overlays';

interface ExpenseTypeModalProps {
  visible: boolean;
  /** Undefined for a new one. */
  editingExpenseType?: ExpenseType | null;
  /** Saves the texts as typed, and reports the success. If it throws, the form stays open. */
  onSubmit: (name: string, description: string) => Promise<unknown>;
  onClose: () => void;
}

/** The name and description of an expense type. */
export function ExpenseTypeModal(props: ExpenseTypeModalProps) {
  return props.visible ? <TypeSheet key={props.editingExpenseType?.id} {...props} /> : null;
}

const textsOf = ({ name, description }: Pick<ExpenseType, 'name' | 'description'>) => ({ name, description });

function TypeSheet({ editingExpenseType: edited, onSubmit, onClose }: ExpenseTypeModalProps) {
  const { loadExpenseType } = useExpenses();
  const { expenseTypes } = useExpenseTypes();
  const form = useForm({
    initial: textsOf(edited ?? { name: '', description: '' }),
    edits: edited ? { shown: edited, read: () => loadExpenseType(edited.id), valuesOf: textsOf } : undefined,
    validate({ name }) {
      if (!name.trim()) return { name: 'Name is required' };
      return isNameTaken(name, expenseTypes, edited) ? { name: 'Another expense type has this name' } : {};
    },
    async submit({ name, description }) {
      await onSubmit(name, description);
      onClose();
    },
    onFailure: alertFailure,
  });
  const isRenamed = edited && form.values.name.trim() !== edited.name.trim();
  return (
    <FormSheet
      title={edited ? 'Edit Expense Type' : 'Create Expense Type'}
      form={form}
      submitText={edited ? 'Update' : 'Create'}
      cancelText="Cancel"
      onClose={onClose}
    >
      <TextField
        label="Name *"
        placeholder="Enter expense type name"
        hint={isRenamed ? `Earlier expenses may stay under "${edited.name}".` : undefined}
        {...form.field('name')}
      />
      <TextField
        label="Description"
        placeholder="Enter description (optional)"
        multiline
        {...form.field('description')}
      />
    </FormSheet>
  );
}
