import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/cards/Card';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { TextField } from '@/components/ui/fields/TextField';
import { ScrollingPage } from '@/components/ui/screen/ScrollingPage';
import { Text } from '@/components/ui/Text';
import { type PasswordValues, validatePasswordChange } from '@/domain/users/profile';
import { useForm } from '@/hooks/data/forms/useForm';
import { useAskBeforeBack } from '@/hooks/ui/useAskBeforeBack';
import { useGoBack } from '@/hooks/ui/useGoBack';
import { useProfile } from '@/hooks/users/useProfile';
import { showToast } from '@/stores/ui/overlays';

const EMPTY: PasswordValues = { currentPassword: '', newPassword: '', confirmPassword: '' };

export function ChangePasswordScreen() {
  const { changePassword } = useProfile();
  const goBack = useGoBack();
  const form = useForm({
    initial: EMPTY,
    validate: validatePasswordChange,
    async submit({ currentPassword, newPassword }) {
      await changePassword(currentPassword, newPassword);
      showToast('Password changed successfully!');
      form.reset();
    },
    onInvalid: (errors) => showToast(Object.values(errors).join(' '), 'error'),
    closing: { after: 2000, close: goBack },
  });
  useAskBeforeBack(form);

  return (
    <ScrollingPage title="Change Password" maxWidth={520}>
      <Card style={styles.card}>
        <View style={styles.head}>
          <IconBubble icon="lock-closed" size={72} />
          <Text preset="h3">Change Password</Text>
          <Text preset="bodySmall" color="medium" style={styles.centered}>
            Create a new secure password for your account
          </Text>
        </View>
        <TextField
          label="Current Password"
          placeholder="Enter current password"
          autoComplete="current-password"
          isPassword
          {...form.field('currentPassword')}
        />
        <TextField
          label="New Password"
          placeholder="Enter new password"
          hint="Minimum 8 characters"
          autoComplete="new-password"
          isPassword
          {...form.field('newPassword')}
        />
        <TextField
          label="Confirm New Password"
          placeholder="Confirm new password"
          autoComplete="new-password"
          returnKeyType="done"
          onSubmitEditing={form.submit}
          isPassword
          {...form.field('confirmPassword')}
        />
        {form.problem && !Object.values(form.errors).includes(form.problem) && (
          <Text preset="bodySmall" color="danger" style={styles.centered}>
            {form.problem}
          </Text>
        )}
        <Button title="Update Password" onPress={form.submit} isBusy={form.isBusy} />
      </Card>
    </ScrollingPage>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, marginVertical: 'auto' },
  head: { alignItems: 'center', gap: 8, marginVertical: 8 },
  centered: { textAlign: 'center' },
});
