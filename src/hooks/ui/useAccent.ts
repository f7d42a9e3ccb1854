import { mix, readableOn } from '@/theme/colorMath';
import type { ThemeColors } from '@/theme/themeColors';
import { useTheme } from './useTheme';

/** A colour of the palette by its purpose, or a fixed one as "#rrggbb". */
export type Accent = keyof ThemeColors | `#${string}`;

/**
 * An accent in the present palette: `color` as it is, for shapes; a pale `ground` of it; and `ink`, as near to it as can
 * be read on that ground and on a card. A given `lightGround` holds in light palettes only: in the dark it would glare.
 */
export function useAccent(accent: Accent, lightGround?: string) {
  const { colors, theme } = useTheme();
  const color = accent in colors ? colors[accent as keyof ThemeColors] : accent;
  const ground =
    theme === 'light'
      ? (lightGround ?? mix(colors.cardBg, color, 0.1))
      : mix(colors.cardBg, readableOn(color, colors.cardBg), 0.16);
  return { color, ground, ink: readableOn(color, ground) };
}
