import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { TextField } from '@/components/ui/fields/TextField';
import { Text } from '@/components/ui/Text';
import type { TenantUser } from '@/domain/session/session';
import { profileValuesOf } from '@/domain/users/profile';
import { useForm } from '@/hooks/data/forms/useForm';
import { useAskBeforeBack } from '@/hooks/ui/useAskBeforeBack';
import { useProfile } from '@/hooks/users/useProfile';
import { showToast } from '@/stores/ui/overlays';

interface ProfileFormProps {
  user: TenantUser;
  onSaved: () => void;
  onClose: () => void;
}

/** Only initialised when it opens, so that a record that arrives later doesn't overwrite the user's input. */
export function ProfileForm({ user, onSaved, onClose }: ProfileFormProps) {
  const { readProfile, saveProfile } = useProfile();
  const form = useForm({
    initial: profileValuesOf(user),
    edits: { shown: user, read: readProfile, valuesOf: profileValuesOf },
    async submit(values) {
      await saveProfile(values);
      showToast('Profile updated successfully!');
      onSaved();
      onClose();
    },
  });
  useAskBeforeBack(form);
  return (
    <DetailsSection title="Edit Profile" isWhole>
      <FieldRow fieldWidth={132}>
        <TextField label="First Name" {...form.field('fName')} />
        <TextField label="Last Name" {...form.field('lName')} />
      </FieldRow>
      <TextField label="Phone" inputMode="tel" {...form.field('phone')} />
      <FieldRow fieldWidth={132}>
        <TextField label="Country" {...form.field('country')} />
        <TextField label="State/Province" {...form.field('state')} />
      </FieldRow>
      <TextField label="City" {...form.field('city')} />
      <TextField label="Address" multiline {...form.field('address')} />
      {form.problem && (
        <Text preset="bodySmall" color="danger">
          {form.problem}
        </Text>
      )}
      <View style={styles.buttons}>
        <Button kind="outline" title="Cancel" onPress={() => form.leave(onClose)} disabled={form.isBusy} />
        <Button title="Save Changes" onPress={form.submit} isBusy={form.isBusy} style={styles.save} />
      </View>
    </DetailsSection>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 12, marginTop: 4 },
  save: { flex: 1 },
});
