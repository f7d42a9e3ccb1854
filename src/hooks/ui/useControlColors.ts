import { controlColors } from '@/theme/accents';
import { useTheme } from './useTheme';

/** What buttons, chips and fields are drawn in, so that they are found in the sun. */
export const useControlColors = () => controlColors(useTheme().colors);
