import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { Appearance, Platform } from 'react-native';
import { keyValueStore } from '@/platform/keyValueStore';
import { isSchemeName, type SchemeName, schemes, type ThemeMode } from '@/theme/schemes';
import type { ThemeColors } from '@/theme/themeColors';

interface Theme {
  theme: ThemeMode;
  themeName: SchemeName;
  colors: ThemeColors;
  toggleTheme: () => void;
  /** Sets the colour scheme. Unknown names select the default one. */
  setThemeName: (name: string) => void;
  availableThemes: readonly { name: SchemeName; displayName: string }[];
}

const ThemeContext = createContext<Theme | null>(null);

const availableThemes = Object.entries(schemes).map(([name, { displayName }]) => ({
  name: name as SchemeName,
  displayName,
}));

/** Provides the user's choice of colours, and stores it on the phone. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  // Undefined until set by the user or from storage, so that a late read never overwrites the user's choice.
  const [chosenMode, setChosenMode] = useState<ThemeMode>();
  const [chosenName, setChosenName] = useState<SchemeName>();
  const [isLoaded, setIsLoaded] = useState(false);

  const theme = chosenMode ?? 'light';
  const themeName = chosenName ?? 'DEFAULT';

  useEffect(() => {
    readStoredChoice().then((stored) => {
      setChosenMode((chosen) => chosen ?? stored.theme);
      setChosenName((chosen) => chosen ?? stored.themeName);
      setIsLoaded(true);
    });
  }, []);

  useEffect(() => {
    if (isLoaded) store('theme', theme);
  }, [isLoaded, theme]);

  useEffect(() => {
    if (isLoaded) store('themeName', themeName);
  }, [isLoaded, themeName]);

  // Applies to everything drawn by the system: the keyboard, dialogs and scroll bars.
  useEffect(() => {
    if (Platform.OS === 'web') document.documentElement.style.colorScheme = theme;
    else Appearance.setColorScheme(theme);
  }, [theme]);

  const value: Theme = {
    theme,
    themeName,
    colors: schemes[themeName][theme],
    toggleTheme: () => setChosenMode((chosen) => (chosen === 'dark' ? 'light' : 'dark')),
    setThemeName: (name) => setChosenName(schemeNamed(name)),
    availableThemes,
  };
  return <ThemeContext value={value}>{children}</ThemeContext>;
}

export function useTheme(): Theme {
  const theme = use(ThemeContext);
  if (!theme) throw new Error('useTheme must be used within a ThemeProvider');
  return theme;
}

async function readStoredChoice(): Promise<{ theme?: ThemeMode; themeName?: SchemeName }> {
  try {
    const theme = await keyValueStore.getItem('theme');
    const themeName = await keyValueStore.getItem('themeName');
    return { theme: theme === 'dark' ? 'dark' : 'light', themeName: schemeNamed(themeName) };
  } catch (error) {
    console.error('Error loading theme:', error);
    return {};
  }
}

function schemeNamed(name: string | null): SchemeName {
  return isSchemeName(name) ? name : 'DEFAULT';
}

function store(key: 'theme' | 'themeName', value: string) {
  keyValueStore.setItem(key, value).catch((error) => console.error('Error saving theme:', error));
}
