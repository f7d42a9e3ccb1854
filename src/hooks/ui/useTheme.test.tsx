import { act, renderHook, waitFor } from '@testing-library/react-native';
import { keyValueStore } from '@/platform/testing/keyValueStore';
import { FOREST_DARK, MICROSOFT_DARK } from '@/theme/palettes';
import { schemes } from '@/theme/schemes';
import { ThemeProvider, useTheme } from './useTheme';

beforeEach(() => keyValueStore.clear());
afterEach(() => jest.restoreAllMocks());

const stored = async () => [await keyValueStore.getItem('theme'), await keyValueStore.getItem('themeName')];

async function renderTheme() {
  const view = renderHook(useTheme, { wrapper: ThemeProvider });
  await waitFor(async () => expect(await stored()).not.toContain(null));
  await act(async () => {});
  return view;
}

test('starts with the default colours and keeps them', async () => {
  const { result } = await renderTheme();
  expect(result.current.colors).toBe(schemes.DEFAULT.light);
  expect(await stored()).toEqual(['light', 'DEFAULT']);
});

test.each([
  ['FOREST', 'light'],
  ['MICROSOFT', 'dark'],
])('%s in %s mode, once chosen, survives a restart', async (name, mode) => {
  const first = await renderTheme();
  act(() => first.result.current.setThemeName(name));
  if (mode === 'dark') act(() => first.result.current.toggleTheme());
  first.unmount();

  const { result } = await renderTheme();
  expect(result.current).toMatchObject({ theme: mode, themeName: name });
  expect(result.current.colors).toBe(schemes[result.current.themeName][result.current.theme]);
});

test('a stored choice replaces the default colours of the first frames', async () => {
  await keyValueStore.setItem('theme', 'dark');
  await keyValueStore.setItem('themeName', 'FOREST');
  const { result } = renderHook(useTheme, { wrapper: ThemeProvider });
  expect(result.current.colors).toBe(schemes.DEFAULT.light);
  await waitFor(() => expect(result.current.colors).toBe(FOREST_DARK));
});

test.each(['', 'toString', 'SUNSET'])('a stored "%s" counts as no choice', async (text) => {
  await keyValueStore.setItem('theme', text);
  await keyValueStore.setItem('themeName', text);
  const { result } = await renderTheme();
  await waitFor(async () => expect(await stored()).toEqual(['light', 'DEFAULT']));
  expect(result.current.colors).toBe(schemes.DEFAULT.light);
});

test('a choice made while the stored one is still being read stands', async () => {
  await keyValueStore.setItem('theme', 'light');
  await keyValueStore.setItem('themeName', 'MICROSOFT');
  const { result } = renderHook(useTheme, { wrapper: ThemeProvider });
  act(() => result.current.toggleTheme());
  await waitFor(() => expect(result.current.colors).toBe(MICROSOFT_DARK));
  expect(await stored()).toEqual(['dark', 'MICROSOFT']);
});

test('without a readable or writable store the colours can still be chosen', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  const broken = new Error('disk full');
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValue(broken);
  jest.spyOn(keyValueStore, 'setItem').mockRejectedValue(broken);
  const { result } = renderHook(useTheme, { wrapper: ThemeProvider });
  await waitFor(() => expect(log).toHaveBeenCalledWith('Error loading theme:', broken));
  act(() => result.current.toggleTheme());
  expect(result.current.colors).toBe(schemes.DEFAULT.dark);
  await waitFor(() => expect(log).toHaveBeenCalledWith('Error saving theme:', broken));
});

test('gives the same object until the theme changes', async () => {
  const { result, rerender } = await renderTheme();
  const before = result.current;
  rerender({});
  expect(result.current).toBe(before);
});

test('is refused outside the provider', () => {
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => renderHook(useTheme)).toThrow('useTheme must be used within a ThemeProvider');
});
