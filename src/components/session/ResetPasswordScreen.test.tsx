import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { authService } from '@/services/session/auth.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderRoutes } from '@/testing/renderRoutes';
import { LoginScreen } from './LoginScreen';
import { ResetPasswordScreen } from './ResetPasswordScreen';

const ROUTES = { '(auth)/login': LoginScreen, '(auth)/reset-password': ResetPasswordScreen };

async function resetPassword() {
  jest.spyOn(authService, 'resetPassword').mockResolvedValue({ success: true });
  fireEvent.changeText(screen.getByLabelText('New Password'), 'Fresh1234');
  fireEvent.changeText(screen.getByLabelText('Confirm Password'), 'Fresh1234');
  fireEvent.press(screen.getByRole('button', { name: 'Reset Password' }));
  expect(await screen.findByText('Password Reset Successful')).toBeOnTheScreen();
}

test('the password that was refused is no longer filled in once it was reset', async () => {
  useAuthStore.setState({ login: () => Promise.reject(new Error('Invalid email or password')) });
  renderRoutes(ROUTES, '/login');
  fireEvent.changeText(screen.getByLabelText('Email Address'), 'Ada@Shop.com');
  fireEvent.changeText(screen.getByLabelText('Password'), 'Forgotten1');
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Sign In' })));
  act(() => router.push('/reset-password?email=ada@shop.com&token=one'));
  await resetPassword();
  fireEvent.press(screen.getByRole('button', { name: 'Go to Login' }));
  expect(await screen.findByLabelText('Email Address')).toHaveProp('value', 'Ada@Shop.com');
  expect(screen.getByLabelText('Password')).toHaveProp('value', '');
});

test('the next link from a mail has its own form, also right after a success', async () => {
  renderRoutes(ROUTES, '/reset-password?email=first@shop.com&token=one');
  await resetPassword();

  // Phones also do this if a link is opened while the screen is there.
  act(() => router.setParams({ email: 'second@shop.com', token: 'two' }));
  expect(await screen.findByText('Main Location - second@shop.com')).toBeOnTheScreen();
});
