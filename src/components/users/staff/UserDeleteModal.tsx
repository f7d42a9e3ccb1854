import { StyleSheet } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { DialogText } from '@/components/ui/overlay/DialogCard';
import { ConfirmDialog } from '@/components/ui/sheets/ConfirmDialog';
import { Text } from '@/components/ui/Text';
import { fullNameOf } from '@/domain/shared/people';
import type { ListedUser } from '@/domain/users/user';

interface UserDeleteModalProps {
  user: ListedUser;
  /** If it throws, the dialog stays open and shows the error. */
  onConfirm: () => Promise<void>;
  onClose: () => void;
}

export function UserDeleteModal({ user, onConfirm, onClose }: UserDeleteModalProps) {
  return (
    <ConfirmDialog
      title="Delete User"
      subject={user.id}
      icon="alert-circle-outline"
      accent="danger"
      confirmText="Delete"
      onConfirm={() => onConfirm().then(onClose)}
      onClose={onClose}
    >
      <DialogText>Are you sure you want to delete this user?</DialogText>
      <Text preset="bodySmall" color="medium" style={styles.centered}>
        This action cannot be undone. All user data will be permanently removed.
      </Text>
      <Card style={styles.user}>
        <Text preset="button">{fullNameOf(user)}</Text>
        <Text preset="bodySmall" color="medium">
          {`${user.email} • ${user.tenantUserRole ?? ''}`}
        </Text>
        <Text preset="bodySmall" color="medium">
          {`${user.isActive ? 'Active' : 'Inactive'} • ${user.isVerified ? 'Verified' : 'Not Verified'}`}
        </Text>
      </Card>
    </ConfirmDialog>
  );
}

const styles = StyleSheet.create({ centered: { textAlign: 'center' }, user: { gap: 4, marginTop: 4 } });
