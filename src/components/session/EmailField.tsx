import { TextField, type TextFieldProps } from '@/components/ui/fields/TextField';

/** The field for the email address of a sign-in. */
export function EmailField(props: Omit<TextFieldProps, 'label'>) {
  return (
    <TextField
      label="Email Address"
      icon="mail-outline"
      placeholder="you@yourshop.com"
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      {...props}
    />
  );
}
