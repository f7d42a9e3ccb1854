import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import type { TenantUser } from '@/domain/session/session';
import { ThemeProvider } from '@/hooks/ui/useTheme';
import { openPage } from '@/platform/testing/links';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { SettingsScreen } from './SettingsScreen';

async function show(user: Partial<TenantUser> = {}) {
  useAuthStore.setState({ user: user as TenantUser });
  renderRouter({ index: SettingsScreen }, { wrapper: ThemeProvider });
  await act(async () => {});
}

test.each([
  [
    { fName: 'ada', lName: 'Stone', email: 'x@y.z', tenantUserRole: 'admin' },
    'a',
    'ada Stone',
    'admin • Main',
  ],
  [{ email: 'x@y.z', tenantUserRole: 'manager', type: 'sub' }, 'X', 'x@y.z', 'manager • Branch'],
  [{}, 'U', '', 'attendant • Main'],
] as const)('tells who is signed in: %j', async (user, initial, name, role) => {
  await show(user);
  expect(screen.getByText(initial, { includeHiddenElements: true })).toBeOnTheScreen();
  if (name) expect(screen.getByText(name)).toBeVisible();
  expect(screen.getByText(role)).toBeVisible();
});

test.each([
  ['Help Center', '/support/help'],
  ['Contact Support', '/support'],
  ['Terms of Service', '/legal/terms'],
  ['Privacy Policy', '/legal/privacy-policy'],
])('%s opens its page', async (title, path) => {
  await show();
  fireEvent.press(screen.getByRole('button', { name: title }));
  expect(openPage).toHaveBeenLastCalledWith(frontendBaseUrl + path, expect.anything());
});

test('colours are chosen by switch and by sheet, each following the other, and closing undoes nothing', async () => {
  await show();
  const themeColor = () => screen.getByRole('button', { name: /^Theme Color/ });
  const chosen = (group: string) =>
    within(screen.getByLabelText(group)).getAllByRole('radio', { checked: true });

  fireEvent(screen.getByRole('switch', { name: 'Dark Mode' }), 'valueChange', true);
  fireEvent.press(themeColor());
  expect(chosen('Mode')).toEqual([screen.getByRole('radio', { name: 'Dark' })]);
  expect(chosen('Color Scheme')).toEqual([screen.getByRole('radio', { name: 'Default' })]);

  fireEvent.press(screen.getByRole('radio', { name: 'Dark' }));
  expect(chosen('Mode')).toEqual([screen.getByRole('radio', { name: 'Dark' })]);
  fireEvent.press(screen.getByRole('radio', { name: 'Light' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Forest' }));
  expect(chosen('Color Scheme')).toEqual([screen.getByRole('radio', { name: 'Forest' })]);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));

  expect(screen.queryByText('Customize Theme')).toBeNull();
  expect(screen.getByRole('switch', { name: 'Dark Mode' })).toHaveProp('value', false);
  expect(themeColor()).toHaveTextContent(/Theme ColorForest/);
});
