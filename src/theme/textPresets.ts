import { StyleSheet } from 'react-native';
import { typography } from './typography';

const { fontFamily, fontFamilyBold, sizes, weights } = typography;

export const textPresets = StyleSheet.create({
  h1: { fontSize: sizes.xxxl, fontWeight: weights.bold, fontFamily: fontFamilyBold },
  h2: { fontSize: sizes.xxl, fontWeight: weights.semibold, fontFamily: fontFamilyBold },
  h3: { fontSize: sizes.xl, fontWeight: weights.semibold, fontFamily: fontFamilyBold },
  body: { fontSize: sizes.md, fontWeight: weights.normal, fontFamily },
  bodySmall: { fontSize: sizes.sm, fontWeight: weights.normal, fontFamily },
  caption: { fontSize: sizes.xs, fontWeight: weights.normal, fontFamily },
  button: { fontSize: sizes.md, fontWeight: weights.semibold, fontFamily: fontFamilyBold },
});
