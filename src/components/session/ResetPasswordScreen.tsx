import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { TextField } from '@/components/ui/fields/TextField';
import { ScreenTitle } from '@/components/ui/screen/ScreenTitle';
import { Text } from '@/components/ui/Text';
import { brokenPasswordRule, type PasswordRule } from '@/domain/session/credentials';
import { useForm } from '@/hooks/data/forms/useForm';
import { authService } from '@/services/session/auth.service';
import { forgetPasswordOf } from '@/services/session/rememberedSignIn';
import { passwordFailure, resultFailure } from '@/services/session/resultFailure';
import { alert } from '@/stores/ui/overlays';
import { failureText, type Outcome, outcomeOf } from '@/utils/failures/failures';
import { AuthFrame } from './AuthFrame';
import { Notice } from './Notice';
import { PasswordStrength } from './PasswordStrength';
import { readResetLink } from './resetLink';

const RULE_TEXTS: Record<PasswordRule, string> = {
  length: 'Password must be at least 8 characters',
  capital: 'Need one uppercase letter',
  small: 'Need one lowercase letter',
  digit: 'Need one number',
};

/** Phones open the next link in the existing screen: each needs its own form and result. */
export function ResetPasswordScreen() {
  const link = readResetLink(useLocalSearchParams());
  return <ResetPassword key={JSON.stringify(link)} {...link} />;
}

function ResetPassword({ email, token, userType }: ReturnType<typeof readResetLink>) {
  const router = useRouter();
  const [isDone, setIsDone] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>();

  const form = useForm({
    initial: { password: '', confirmation: '' },
    submit: async ({ password }) => {
      const rule = brokenPasswordRule(password);
      if (rule) throw new InvalidPassword(RULE_TEXTS[rule]);
      const request = { email, newPassword: password, resetToken: token, userType };
      const result = await authService.resetPassword(request);
      if (!result.success) throw passwordFailure(resultFailure(result, 'Failed to reset password'));
      setIsDone(true);
      forgetPasswordOf(email);
    },
    onFailure: (failure) => {
      setOutcome(outcomeOf(failure));
      const title = failure instanceof InvalidPassword ? 'Invalid Password' : 'Error';
      alert(title, failureText(failure));
    },
  });
  const { password, confirmation } = form.values;
  const differs = confirmation !== '' && confirmation !== password;
  const isComplete = password !== '' && password === confirmation;

  const requestNewLink = () => router.replace('/(auth)/forgot-password');
  const backToLogin = (
    <Button kind="link" title="Back to Login" onPress={() => router.replace('/(auth)/login')} />
  );

  if (!email || !token) {
    return (
      <AuthFrame>
        <Notice
          icon="alert-circle"
          tone="danger"
          title="Invalid Reset Link"
          text="The password reset link is invalid or has expired."
        >
          <Button title="Request New Link" onPress={requestNewLink} />
          {backToLogin}
        </Notice>
      </AuthFrame>
    );
  }
  if (isDone) {
    return (
      <AuthFrame>
        <Notice
          icon="checkmark-circle"
          tone="success"
          title="Password Reset Successful"
          text="Your password has been successfully reset."
        >
          <Button title="Go to Login" onPress={() => router.replace('/(auth)/login')} />
        </Notice>
      </AuthFrame>
    );
  }
  return (
    <AuthFrame>
      <View style={styles.form}>
        <View style={styles.heading}>
          <ScreenTitle title="Create New Password" preset="h2" style={styles.centered} />
          <Text style={styles.centered}>
            {userType === 'sub' ? 'Branch Location' : 'Main Location'} - {email}
          </Text>
        </View>
        <View>
          <TextField
            label="New Password"
            icon="lock-closed-outline"
            placeholder="Enter new password"
            isPassword
            autoComplete="new-password"
            {...form.field('password')}
          />
          {password !== '' && <PasswordStrength password={password} />}
        </View>
        <TextField
          label="Confirm Password"
          icon="lock-closed-outline"
          placeholder="Confirm your password"
          isPassword
          autoComplete="new-password"
          onSubmitEditing={isComplete ? form.submit : undefined}
          {...form.field('confirmation')}
          error={differs ? 'Passwords do not match' : undefined}
        />
        <Button title="Reset Password" onPress={form.submit} isBusy={form.isBusy} disabled={!isComplete} />
        {(outcome === 'refused' || outcome === 'unknown') && (
          <View>
            <Button kind="link" title="Request New Link" onPress={requestNewLink} disabled={form.isBusy} />
            {backToLogin}
          </View>
        )}
      </View>
    </AuthFrame>
  );
}

class InvalidPassword extends Error {}

const styles = StyleSheet.create({
  form: { gap: 20 },
  heading: { alignItems: 'center', gap: 8 },
  centered: { textAlign: 'center' },
});
