import { Platform } from 'react-native';

// A phone without this typeface falls back to its own; a browser would fall back to one with serifs.
const typeface = Platform.OS === 'web' ? 'Trebuchet MS, System' : 'Trebuchet MS';

export const typography = {
  fontFamily: typeface,
  fontFamilyBold: typeface,
  sizes: { xs: 12, sm: 14, md: 16, lg: 18, xl: 20, xxl: 24, xxxl: 32, huge: 48 },
  weights: { normal: '400', medium: '500', semibold: '600', bold: '700' },
} as const;
