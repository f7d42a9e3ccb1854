import { fromHue, hue, mix, withOpacity } from './colorMath';

type WithVariants<Name extends string> = Name | `${Name}Contrast` | `${Name}Shade` | `${Name}Tint`;

type FamilyName =
  'primary' | 'secondary' | 'tertiary' | 'success' | 'warning' | 'danger' | 'dark' | 'medium' | 'light';

type SingleName =
  | 'background'
  | 'text'
  | 'cardBg'
  | 'border'
  | 'boxShadow'
  | 'lightBoxShadow'
  | 'white'
  | 'black'
  | 'overlay'
  | 'overlayLight'
  | 'overlayDark'
  | 'transparent';

/**
 * A palette. All but the shadows, the overlays and `transparent` are of the form "#rrggbb", so that two
 * digits of opacity can be appended: `${colors.primary}20`.
 */
export type ThemeColors = Record<WithVariants<FamilyName> | SingleName, string>;

/** The colours that are chosen by hand; the rest of a palette follows from them. */
type CharacterColors = Record<
  | 'primary'
  | 'secondary'
  | 'background'
  | 'text'
  | 'cardBg'
  | 'border'
  | 'medium'
  | 'success'
  | 'warning'
  | 'danger',
  string
>;

const WHITE = '#ffffff';
const BLACK = '#000000';

export function lightPalette(character: CharacterColors): ThemeColors {
  return {
    ...family('primary', character.primary, WHITE),
    ...family('secondary', character.secondary, WHITE),
    ...family('tertiary', fromHue(thirdHue(character), 0.6, 0.45), WHITE),
    ...family('success', character.success, WHITE),
    ...family('warning', character.warning, BLACK),
    ...family('danger', character.danger, WHITE),
    ...family('dark', mix(character.text, character.medium, 0.25), WHITE),
    ...family('medium', character.medium, WHITE),
    ...family('light', subtleSurface(character), BLACK),
    ...surfaces(character),
    boxShadow: withOpacity(character.text, 0.15),
    lightBoxShadow: withOpacity(character.text, 0.08),
    white: WHITE,
    black: BLACK,
    overlay: withOpacity(BLACK, 0.5),
    overlayLight: withOpacity(BLACK, 0.3),
    overlayDark: withOpacity(BLACK, 0.7),
    transparent: 'transparent',
  };
}

export function darkPalette(character: CharacterColors): ThemeColors {
  return {
    ...family('primary', character.primary, BLACK),
    ...family('secondary', character.secondary, BLACK),
    ...family('tertiary', fromHue(thirdHue(character), 0.8, 0.8), BLACK),
    ...family('success', character.success, BLACK),
    ...family('warning', character.warning, BLACK),
    ...family('danger', character.danger, BLACK),
    ...family('dark', mix(character.background, character.medium, 0.25), WHITE),
    ...family('medium', character.medium, BLACK),
    ...family('light', subtleSurface(character), WHITE),
    ...surfaces(character),
    boxShadow: withOpacity(BLACK, 0.5),
    lightBoxShadow: withOpacity(BLACK, 0.3),
    white: WHITE,
    black: BLACK,
    overlay: withOpacity(BLACK, 0.7),
    overlayLight: withOpacity(BLACK, 0.5),
    overlayDark: withOpacity(BLACK, 0.9),
    transparent: 'transparent',
  };
}

function family<Name extends FamilyName>(name: Name, color: string, contrast: string) {
  return {
    [name]: color,
    [`${name}Contrast`]: contrast,
    [`${name}Shade`]: mix(color, BLACK, 0.15),
    [`${name}Tint`]: mix(color, WHITE, 0.15),
  } as Record<WithVariants<Name>, string>;
}

function surfaces({ background, text, cardBg, border }: CharacterColors) {
  return { background, text, cardBg, border };
}

/** Half-way between the cooler of the two accents and red, and so unlike either, green, amber and red. */
function thirdHue({ primary, secondary }: CharacterColors): number {
  return (Math.max(hue(primary), hue(secondary)) + 360) / 2;
}

/** Stands out a little from both the cards and the lines between them. */
function subtleSurface({ cardBg, border }: CharacterColors): string {
  return mix(cardBg, border, 0.4);
}
