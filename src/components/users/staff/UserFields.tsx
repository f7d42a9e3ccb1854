import { StyleSheet } from 'react-native';
import { Button } from '@/components/ui/Button';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { PickerField } from '@/components/ui/fields/PickerField';
import { TextField } from '@/components/ui/fields/TextField';
import { sameId } from '@/domain/identifier';
import { ROLE_OPTIONS, type SubLocation } from '@/domain/users/user';
import type { UserValues } from '@/domain/users/userForm';
import type { Form } from '@/hooks/data/forms/useForm';

interface UserFieldsProps {
  form: Form<UserValues>;
  isNew?: boolean;
  subLocations?: SubLocation[];
}

const PAIR = 200;
/** Narrow enough to be side by side on phones. */
const SHORT_PAIR = 140;

/** The fields for a new or edited user. */
export function UserFields({ form, isNew = false, subLocations = [] }: UserFieldsProps) {
  const { setsPassword } = form.values;
  const place = (name: 'country' | 'state' | 'city' | 'address', label: string) => ({
    label: isNew ? `${label} *` : label,
    placeholder: label,
    ...form.field(name),
  });
  return (
    <>
      <FieldRow fieldWidth={SHORT_PAIR}>
        <TextField label="First Name *" placeholder="First name" {...form.field('fName')} />
        <TextField label="Last Name *" placeholder="Last name" {...form.field('lName')} />
      </FieldRow>
      <FieldRow fieldWidth={PAIR}>
        <TextField
          label="Email *"
          placeholder="Email"
          inputMode="email"
          autoCapitalize="none"
          autoCorrect={false}
          {...form.field('email')}
        />
        <TextField label="Phone *" placeholder="Phone" inputMode="tel" {...form.field('phone')} />
      </FieldRow>
      {isNew && <PasswordFields form={form} label="Password *" placeholder="Password" />}
      <ChoiceChips label="Role *" options={ROLE_OPTIONS} {...form.field('tenantUserRole')} />
      {subLocations.length > 0 && <LocationField form={form} subLocations={subLocations} />}
      <FieldRow fieldWidth={SHORT_PAIR}>
        <TextField {...place('country', 'Country')} />
        <TextField {...place('state', 'State')} />
      </FieldRow>
      <FieldRow fieldWidth={PAIR}>
        <TextField {...place('city', 'City')} />
        <TextField {...place('address', 'Address')} multiline={isNew} />
      </FieldRow>
      {!isNew && (
        <Button
          kind="link"
          icon={setsPassword ? 'chevron-down' : 'chevron-forward'}
          title={setsPassword ? 'Cancel Password Change' : 'Change Password'}
          disabled={form.isBusy}
          onPress={() => form.set('setsPassword', !setsPassword)}
          style={styles.link}
        />
      )}
      {!isNew && setsPassword && (
        <PasswordFields form={form} label="New Password *" placeholder="New password" />
      )}
      <SwitchRow label="Active" {...form.field('isActive')} />
      <SwitchRow label="Verified" {...form.field('isVerified')} />
    </>
  );
}

function PasswordFields({ form, ...texts }: UserFieldsProps & { label: string; placeholder: string }) {
  // It is another user's password, so the current user's own must not be filled in.
  const secret = { isPassword: true, autoComplete: 'new-password' } as const;
  return (
    <FieldRow fieldWidth={PAIR}>
      <TextField {...texts} {...secret} {...form.field('password')} />
      <TextField
        label="Confirm Password *"
        placeholder="Confirm password"
        {...secret}
        {...form.field('confirmPassword')}
      />
    </FieldRow>
  );
}

function LocationField({ form, subLocations }: Required<Omit<UserFieldsProps, 'isNew'>>) {
  const { value, onChange, readOnly } = form.field('subLocationId');
  return (
    <PickerField
      label="Assign to Sub Location (Optional)"
      title="Assign to Sub Location"
      options={[
        { value: '', label: 'Main Location (No Sub Location)' },
        ...subLocations.map(({ id, name }) => ({ value: String(id), label: name })),
      ]}
      value={String(value)}
      // The id is sent back with its original type, perhaps a number.
      onChange={(chosen) => onChange(subLocations.find(({ id }) => sameId(id, chosen))?.id ?? '')}
      readOnly={readOnly}
    />
  );
}

const styles = StyleSheet.create({ link: { alignSelf: 'flex-start', marginLeft: -12 } });
