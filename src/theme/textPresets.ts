import { Platform, StyleSheet } from 'react-native';
import { typography } from './typography';

const { fontFamily, fontFamilyBold, sizes, weights } = typography;

/**
 * In a browser's row, a text would be as wide as its longest word at least, and push the figure beside it off the
 * card. Phones break such a word, and only shrink what is told to shrink.
 */
const asOnPhones = Platform.OS === 'web' && ({ minWidth: 0, maxWidth: '100%', flexShrink: 0 } as const);

export const textPresets = StyleSheet.create({
  h1: { ...asOnPhones, fontSize: sizes.xxxl, fontWeight: weights.bold, fontFamily: fontFamilyBold },
  h2: { ...asOnPhones, fontSize: sizes.xxl, fontWeight: weights.semibold, fontFamily: fontFamilyBold },
  h3: { ...asOnPhones, fontSize: sizes.xl, fontWeight: weights.semibold, fontFamily: fontFamilyBold },
  body: { ...asOnPhones, fontSize: sizes.md, fontWeight: weights.normal, fontFamily },
  bodySmall: { ...asOnPhones, fontSize: sizes.sm, fontWeight: weights.normal, fontFamily },
  caption: { ...asOnPhones, fontSize: sizes.xs, fontWeight: weights.normal, fontFamily },
  button: { ...asOnPhones, fontSize: sizes.md, fontWeight: weights.semibold, fontFamily: fontFamilyBold },
});
