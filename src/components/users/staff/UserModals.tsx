import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { ListedUser, SubLocation } from '@/domain/users/user';
import {
  type EditedUser,
  editedUser,
  NEW_USER,
  type UserValues,
  userValuesOf,
  validateForm,
} from '@/domain/users/userForm';
import { useForm } from '@/hooks/data/forms/useForm';
import { UserFields } from './UserFields';

interface UserCreateModalProps {
  visible: boolean;
  /** The available branches. */
  subLocations?: SubLocation[];
  onCreate: (values: UserValues) => Promise<void>;
  onClose: () => void;
}

/** Stays mounted while hidden, which keeps the values. The passwords are lost when the screen unmounts. */
export function UserCreateModal({ visible, subLocations, onCreate, onClose }: UserCreateModalProps) {
  const form = useForm({
    initial: NEW_USER,
    validate: (values) => validateForm(values, true),
    subjectsOf: ({ email }) => [email.trim().toLowerCase()],
    async submit(values) {
      await onCreate(values);
      form.reset();
      onClose();
    },
  });
  if (!visible) return null;
  return (
    <FormSheet
      title="Create New User"
      // The values are kept, so there is nothing to ask on closing.
      form={{ ...form, leave: (close) => close() }}
      submitText="Create User"
      cancelText="Cancel"
      onClose={onClose}
    >
      <UserFields form={form} isNew subLocations={subLocations} />
    </FormSheet>
  );
}

interface UserEditModalProps {
  user: ListedUser;
  /** Loads the user; null if deleted. */
  readNewest: () => Promise<ListedUser | null>;
  onSave: (user: EditedUser, former: ListedUser) => Promise<void>;
  onClose: () => void;
}

/** Only mount it while it is open. */
export function UserEditModal({ user, readNewest, onSave, onClose }: UserEditModalProps) {
  const form = useForm({
    initial: userValuesOf(user),
    validate: (values) => validateForm(values, false),
    edits: { shown: user, read: readNewest, valuesOf: userValuesOf },
    submit: (values, newest = user) => onSave(editedUser(newest, values), newest).then(onClose),
  });
  return (
    <FormSheet title="Edit User" form={form} submitText="Save Changes" cancelText="Cancel" onClose={onClose}>
      <UserFields form={form} />
    </FormSheet>
  );
}
