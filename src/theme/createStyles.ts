import { StyleSheet } from 'react-native';
import { textPresets } from './textPresets';
import type { ThemeColors } from './themeColors';
import { typography } from './typography';

type CommonStyles = ReturnType<typeof buildStyles>;

const built = new WeakMap<ThemeColors, CommonStyles>();

/**
 * The common styles in a palette's colours, for its preview. Screens use the components in `components/ui`
 * instead. Each palette's styles are created once, when first needed.
 */
export function createStyles(colors: ThemeColors): CommonStyles {
  let styles = built.get(colors);
  if (!styles) {
    styles = buildStyles(colors);
    built.set(colors, styles);
  }
  return styles;
}

function buildStyles(colors: ThemeColors) {
  const screen = { flex: 1, backgroundColor: colors.background } as const;
  const centered = { alignItems: 'center', justifyContent: 'center' } as const;
  const row = { flexDirection: 'row', alignItems: 'center' } as const;
  const button = { ...centered, borderRadius: 12, paddingVertical: 16, paddingHorizontal: 24 } as const;
  // The same size as a filled button: the padding is smaller by the border's width.
  const outline = {
    ...button,
    paddingVertical: 15,
    paddingHorizontal: 23,
    backgroundColor: colors.transparent,
    borderWidth: 1,
    borderColor: colors.primary,
  } as const;
  const badge = {
    alignSelf: 'flex-start',
    borderRadius: 12,
    paddingVertical: 4,
    paddingHorizontal: 12,
  } as const;

  return StyleSheet.create({
    container: screen,
    containerCentered: { ...screen, ...centered },
    containerWithPadding: { ...screen, paddingHorizontal: 24, paddingVertical: 20 },
    loadingContainer: { ...screen, ...centered },

    title: { ...textPresets.h2, color: colors.text, marginBottom: 8 },
    titleLarge: { ...textPresets.h1, color: colors.text, marginBottom: 16 },
    heading: { ...textPresets.h3, color: colors.text, marginBottom: 12 },

    bodyText: { ...textPresets.body, color: colors.text, lineHeight: 22 },
    bodyTextLight: { ...textPresets.body, color: colors.medium, lineHeight: 22 },
    bodyTextSmall: { ...textPresets.bodySmall, color: colors.text, lineHeight: 20 },
    caption: { ...textPresets.caption, color: colors.text },
    errorText: { ...textPresets.bodySmall, color: colors.danger, textAlign: 'center', marginTop: 12 },
    successText: { ...textPresets.bodySmall, color: colors.success, textAlign: 'center', marginTop: 12 },

    card: {
      backgroundColor: colors.cardBg,
      borderRadius: 16,
      padding: 20,
      marginHorizontal: 16,
      marginVertical: 8,
      shadowColor: colors.black,
      shadowOpacity: 0.05,
      shadowRadius: 8,
      shadowOffset: { width: 0, height: 2 },
      elevation: 2,
    },
    cardTitle: { ...textPresets.h3, color: colors.text, marginBottom: 4 },
    cardSubtitle: { ...textPresets.bodySmall, color: colors.medium },

    button: { ...button, backgroundColor: colors.primary },
    buttonText: { ...textPresets.button, color: colors.primaryContrast },
    buttonSecondary: outline,
    buttonOutline: outline,
    buttonSecondaryText: { ...textPresets.button, color: colors.primary },
    buttonOutlineText: { ...textPresets.button, color: colors.primary },
    buttonDanger: { ...button, backgroundColor: colors.danger },
    buttonDangerText: { ...textPresets.button, color: colors.dangerContrast },

    inputLabel: {
      ...textPresets.bodySmall,
      fontWeight: typography.weights.medium,
      color: colors.text,
      marginBottom: 8,
    },
    input: {
      borderWidth: 1,
      borderColor: colors.border,
      borderRadius: 12,
      paddingVertical: 12,
      paddingHorizontal: 16,
      fontSize: textPresets.body.fontSize,
      fontFamily: textPresets.body.fontFamily,
      backgroundColor: colors.cardBg,
      color: colors.text,
    },
    // Merged into `input`, like `inputError`. The padding makes up for the thicker border.
    inputFocused: {
      borderWidth: 2,
      borderColor: colors.primary,
      paddingVertical: 11,
      paddingHorizontal: 15,
    },
    inputError: { borderWidth: 1, borderColor: colors.danger },
    inputErrorText: { ...textPresets.caption, color: colors.danger, marginTop: 4 },

    badge: { ...badge, backgroundColor: colors.medium },
    badgeText: {
      ...textPresets.caption,
      fontWeight: typography.weights.semibold,
      color: colors.mediumContrast,
    },
    badgeSuccess: { ...badge, backgroundColor: colors.success },
    badgeDanger: { ...badge, backgroundColor: colors.danger },
    badgeWarning: { ...badge, backgroundColor: colors.warning },
    badgePrimary: { ...badge, backgroundColor: colors.primary },

    divider: { height: 1, backgroundColor: colors.border, marginVertical: 24 },

    mt8: { marginTop: 8 },
    mt16: { marginTop: 16 },
    mt24: { marginTop: 24 },
    mt32: { marginTop: 32 },
    mb8: { marginBottom: 8 },
    mb16: { marginBottom: 16 },
    mb24: { marginBottom: 24 },
    ml8: { marginLeft: 8 },
    ml16: { marginLeft: 16 },
    mr8: { marginRight: 8 },
    mr16: { marginRight: 16 },
    p16: { padding: 16 },
    p20: { padding: 20 },
    p24: { padding: 24 },
    px16: { paddingHorizontal: 16 },
    px20: { paddingHorizontal: 20 },
    px24: { paddingHorizontal: 24 },
    py8: { paddingVertical: 8 },
    py12: { paddingVertical: 12 },
    py16: { paddingVertical: 16 },

    center: centered,
    row,
    rowBetween: { ...row, justifyContent: 'space-between' },
  });
}
