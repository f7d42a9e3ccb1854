import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { authService } from '@/services/session/auth.service';
import { renderRoutes } from '@/testing/renderRoutes';
import { ResetPasswordScreen } from './ResetPasswordScreen';

test('the next link from a mail has its own form, also right after a success', async () => {
  jest.spyOn(authService, 'resetPassword').mockResolvedValue({ success: true });
  renderRoutes({ 'reset-password': ResetPasswordScreen }, '/reset-password?email=first@shop.com&token=one');
  fireEvent.changeText(screen.getByLabelText('New Password'), 'Fresh1234');
  fireEvent.changeText(screen.getByLabelText('Confirm Password'), 'Fresh1234');
  fireEvent.press(screen.getByRole('button', { name: 'Reset Password' }));
  expect(await screen.findByText('Password Reset Successful')).toBeOnTheScreen();

  // Phones also do this if a link is opened while the screen is there.
  act(() => router.setParams({ email: 'second@shop.com', token: 'two' }));
  expect(await screen.findByText('Main Location - second@shop.com')).toBeOnTheScreen();
});
