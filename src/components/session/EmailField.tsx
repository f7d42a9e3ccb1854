import { TextField, type TextFieldProps } from '@/components/ui/fields/TextField';

/** The field for the address that somebody signs in with. */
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
