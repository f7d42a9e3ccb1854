import { fromHue, hue, mix, withOpacity } from './colorMath';

/**
 * A palette. All colours except shadows, overlays and `transparent` have the format "#rrggbb", so that an
 * opacity can be appended: `${colors.primary}20`.
 */
export type ThemeColors = ReturnType<typeof buildPalette>;

/** The colours that are defined for each palette; the others are derived from them. */
interface GivenColors {
  primary: string;
  secondary: string;
  background: string;
  text: string;
  cardBg: string;
  border: string;
  medium: string;
  success: string;
  warning: string;
  danger: string;
}

const WHITE = '#ffffff';
const BLACK = '#000000';

export function lightPalette(given: GivenColors): ThemeColors {
  return buildPalette(given, {
    contrast: WHITE,
    tertiary: fromHue(thirdHue(given), 0.6, 0.45),
    dark: mix(given.text, given.medium, 0.25),
    lightContrast: BLACK,
    boxShadow: withOpacity(given.text, 0.15),
    lightBoxShadow: withOpacity(given.text, 0.08),
    overlay: 'rgba(0, 0, 0, 0.5)',
    overlayLight: 'rgba(0, 0, 0, 0.3)',
    overlayDark: 'rgba(0, 0, 0, 0.7)',
  });
}

export function darkPalette(given: GivenColors): ThemeColors {
  return buildPalette(given, {
    contrast: BLACK,
    tertiary: fromHue(thirdHue(given), 0.8, 0.8),
    dark: mix(given.background, given.medium, 0.25),
    lightContrast: WHITE,
    boxShadow: 'rgba(0, 0, 0, 0.5)',
    lightBoxShadow: 'rgba(0, 0, 0, 0.3)',
    overlay: 'rgba(0, 0, 0, 0.7)',
    overlayLight: 'rgba(0, 0, 0, 0.5)',
    overlayDark: 'rgba(0, 0, 0, 0.9)',
  });
}

/** The colours that depend on the mode, light or dark. */
interface ModeColors {
  /** For content on most of the filled colours. */
  contrast: string;
  tertiary: string;
  dark: string;
  lightContrast: string;
  boxShadow: string;
  lightBoxShadow: string;
  overlay: string;
  overlayLight: string;
  overlayDark: string;
}

// Written out in full: sixteen palettes are created at each start, and merging objects is much slower.
function buildPalette(given: GivenColors, mode: ModeColors) {
  // A subtle surface, slightly different from the cards, but less than the lines between them.
  const light = mix(given.cardBg, given.border, 0.4);
  return {
    primary: given.primary,
    primaryContrast: mode.contrast,
    primaryShade: shade(given.primary),
    primaryTint: tint(given.primary),
    secondary: given.secondary,
    secondaryContrast: mode.contrast,
    secondaryShade: shade(given.secondary),
    secondaryTint: tint(given.secondary),
    tertiary: mode.tertiary,
    tertiaryContrast: mode.contrast,
    tertiaryShade: shade(mode.tertiary),
    tertiaryTint: tint(mode.tertiary),
    success: given.success,
    successContrast: mode.contrast,
    successShade: shade(given.success),
    successTint: tint(given.success),
    warning: given.warning,
    warningContrast: BLACK,
    warningShade: shade(given.warning),
    warningTint: tint(given.warning),
    danger: given.danger,
    dangerContrast: mode.contrast,
    dangerShade: shade(given.danger),
    dangerTint: tint(given.danger),
    dark: mode.dark,
    darkContrast: WHITE,
    darkShade: shade(mode.dark),
    darkTint: tint(mode.dark),
    medium: given.medium,
    mediumContrast: mode.contrast,
    mediumShade: shade(given.medium),
    mediumTint: tint(given.medium),
    light: light,
    lightContrast: mode.lightContrast,
    lightShade: shade(light),
    lightTint: tint(light),

    background: given.background,
    text: given.text,
    cardBg: given.cardBg,
    border: given.border,
    boxShadow: mode.boxShadow,
    lightBoxShadow: mode.lightBoxShadow,
    white: WHITE,
    black: BLACK,
    overlay: mode.overlay,
    overlayLight: mode.overlayLight,
    overlayDark: mode.overlayDark,
    transparent: 'transparent',
  };
}

const shade = (color: string) => mix(color, BLACK, 0.12);
const tint = (color: string) => mix(color, WHITE, 0.12);

/** Between the cooler accent and red, so that it differs from both accents and from green, amber and red. */
function thirdHue({ primary, secondary }: GivenColors): number {
  const cooler = Math.max(hue(primary), hue(secondary));
  return cooler + (360 - cooler) * 0.4;
}
