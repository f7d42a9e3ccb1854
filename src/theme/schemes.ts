import * as palettes from './palettes';
import type { ThemeColors } from './themeColors';

export type ThemeMode = 'light' | 'dark';

type Scheme = { displayName: string } & Record<ThemeMode, ThemeColors>;

/** The colour schemes in display order. */
export const schemes = {
  DEFAULT: { displayName: 'Default', light: palettes.DEFAULT_LIGHT, dark: palettes.DEFAULT_DARK },
  DEEP_OCEAN: {
    displayName: 'Deep Ocean',
    light: palettes.DEEP_OCEAN_LIGHT,
    dark: palettes.DEEP_OCEAN_DARK,
  },
  ARCTIC_AURORA: {
    displayName: 'Arctic Aurora',
    light: palettes.ARCTIC_AURORA_LIGHT,
    dark: palettes.ARCTIC_AURORA_DARK,
  },
  MIDNIGHT_SAPPHIRE: {
    displayName: 'Midnight Sapphire',
    light: palettes.MIDNIGHT_SAPPHIRE_LIGHT,
    dark: palettes.MIDNIGHT_SAPPHIRE_DARK,
  },
  CYBER_BLUE: {
    displayName: 'Cyber Blue',
    light: palettes.CYBER_BLUE_LIGHT,
    dark: palettes.CYBER_BLUE_DARK,
  },
  FOREST: { displayName: 'Forest', light: palettes.FOREST_LIGHT, dark: palettes.FOREST_DARK },
  MICROSOFT: { displayName: 'Microsoft', light: palettes.MICROSOFT_LIGHT, dark: palettes.MICROSOFT_DARK },
  BUSINESS_TECH: {
    displayName: 'Business/Tech',
    light: palettes.BUSINESS_TECH_LIGHT,
    dark: palettes.BUSINESS_TECH_DARK,
  },
} satisfies Record<string, Scheme>;

export type SchemeName = keyof typeof schemes;

export function isSchemeName(name: string | null): name is SchemeName {
  return name !== null && Object.hasOwn(schemes, name);
}
