import { Platform } from 'react-native';

// Phones without this typeface use their own, but browsers would use one with serifs. `addEmoji` may add the
// first one. Behind the others, Chrome would keep the boxes that it drew before.
const typeface = Platform.OS === 'web' ? 'Added Emoji, Trebuchet MS, System' : 'Trebuchet MS';

export const typography = {
  fontFamily: typeface,
  fontFamilyBold: typeface,
  sizes: { xs: 12, sm: 14, md: 16, lg: 18, xl: 20, xxl: 24, xxxl: 32, huge: 48 },
  weights: { normal: '400', medium: '500', semibold: '600', bold: '700' },
} as const;
