import { controlColors } from '@/theme/accents';
import { useTheme } from './useTheme';

/** The colours of buttons, chips and fields, with enough contrast for sunlight. */
export const useControlColors = () => controlColors(useTheme().colors);
