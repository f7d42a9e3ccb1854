import { mix, readableOn } from './colorMath';
import type { ThemeMode } from './schemes';
import type { ThemeColors } from './themeColors';

/** A colour of the palette by its purpose, or a fixed one as "#rrggbb". */
export type Accent = keyof ThemeColors | `#${string}`;

interface Shades {
  color: string;
  ground: string;
  ink: string;
}

/** Cached, since every row of a list asks, and finding a readable shade is slow. */
const known = new Map<string, Shades>();

/**
 * An accent in a palette: `color` as it is, for shapes; a pale `ground` of it; and `ink`, as near to it as can be read on
 * that ground, on a card and on the page. A given `lightGround` holds in light palettes only: in the dark it would glare.
 */
export function shadesOf(accent: Accent, colors: ThemeColors, theme: ThemeMode, lightGround = ''): Shades {
  const color = accent in colors ? colors[accent as keyof ThemeColors] : accent;
  const key = `${color} ${colors.cardBg} ${theme} ${lightGround}`;
  const found = known.get(key);
  if (found) return found;
  const ground =
    theme === 'light'
      ? lightGround || mix(colors.cardBg, color, 0.1)
      : mix(colors.cardBg, readableOn(color, colors.cardBg), 0.16);
  const shades = { color, ground, ink: readableOn(color, ground) };
  known.set(key, shades);
  return shades;
}

const ACCENTS = new Set<keyof ThemeColors>([
  'primary',
  'secondary',
  'tertiary',
  'success',
  'warning',
  'danger',
]);

/** A palette's colour as small text and thin pictures need it: accents are made for shapes, and as they are too pale. */
export function inkOf(name: keyof ThemeColors, colors: ThemeColors, theme: ThemeMode): string {
  if (ACCENTS.has(name)) return shadesOf(name, colors, theme).ink;
  return name === 'medium' ? controlColors(colors).quiet : colors[name];
}

const controls = new WeakMap<ThemeColors, ReturnType<typeof buildControls>>();

/** The colours of buttons, chips and fields, which must be visible in sunlight. */
export function controlColors(colors: ThemeColors) {
  const built = controls.get(colors) ?? buildControls(colors);
  controls.set(colors, built);
  return built;
}

const buildControls = (colors: ThemeColors) => ({
  /** Filled, under a label in their contrast colours. */
  primary: readableOn(colors.primary, colors.primaryContrast),
  success: readableOn(colors.success, colors.successContrast),
  /** Around what can be pressed or filled in. A card keeps its pale line. */
  outline: mix(colors.border, colors.medium, 0.8),
  /** For what needs no attention, such as a placeholder. */
  quiet: [colors.cardBg, colors.background, colors.light].reduce(
    (color, ground) => readableOn(color, ground),
    colors.medium,
  ),
});
