import { type Accent, shadesOf } from '@/theme/accents';
import { useTheme } from './useTheme';

/** An accent's `color`, its pale `ground` and its readable `ink` in the present palette. */
export function useAccent(accent: Accent, lightGround?: string) {
  const { colors, theme } = useTheme();
  return shadesOf(accent, colors, theme, lightGround);
}
