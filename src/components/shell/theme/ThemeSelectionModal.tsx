import { StyleSheet, View } from 'react-native';
import { ChoicePressable } from '@/components/ui/ChoicePressable';
import { FormSection } from '@/components/ui/fields/FormSection';
import { Icon } from '@/components/ui/Icon';
import { Sheet } from '@/components/ui/sheets/Sheet';
import { SheetButton } from '@/components/ui/sheets/SheetFooter';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import { type SchemeName, schemes, type ThemeMode } from '@/theme/schemes';
import { ThemePreview } from './ThemePreview';

const MODES: { mode: ThemeMode; title: string; icon: IconName }[] = [
  { mode: 'light', title: 'Light', icon: 'sunny-outline' },
  { mode: 'dark', title: 'Dark', icon: 'moon-outline' },
];

const SCHEME_ICONS: Record<SchemeName, IconName> = {
  DEFAULT: 'color-palette-outline',
  DEEP_OCEAN: 'water-outline',
  ARCTIC_AURORA: 'snow-outline',
  MIDNIGHT_SAPPHIRE: 'moon-outline',
  CYBER_BLUE: 'hardware-chip-outline',
  FOREST: 'leaf-outline',
  MICROSOFT: 'logo-windows',
  BUSINESS_TECH: 'business-outline',
};

interface ThemeSelectionModalProps {
  visible: boolean;
  onClose: () => void;
}

/** A sheet to choose the app's colours. Each choice applies at once, and closing doesn't revert it. */
export function ThemeSelectionModal({ visible, onClose }: ThemeSelectionModalProps) {
  if (!visible) return null;
  return (
    <Sheet
      title="Customize Theme"
      onClose={onClose}
      footer={<SheetButton title="Apply Theme" onPress={onClose} />}
    >
      <FormSection title="Mode">
        <ModeChoice />
      </FormSection>
      <FormSection title="Color Scheme">
        <SchemeChoice />
      </FormSection>
      <FormSection title="Preview">
        <ThemePreview />
      </FormSection>
    </Sheet>
  );
}

function ModeChoice() {
  const { theme, toggleTheme, colors } = useTheme();
  return (
    <View role="radiogroup" accessibilityLabel="Mode" style={styles.row}>
      {MODES.map(({ mode, title, icon }) => {
        const isChosen = mode === theme;
        return (
          <ChoicePressable
            key={mode}
            role="radio"
            accessibilityLabel={title}
            aria-checked={isChosen}
            onPress={() => !isChosen && toggleTheme()}
            style={[
              styles.mode,
              isChosen
                ? { borderColor: colors.primary, backgroundColor: `${colors.primary}20` }
                : { borderColor: colors.border },
            ]}
          >
            <Icon name={icon} color={isChosen ? colors.primary : colors.text} />
            <Text style={styles.modeTitle}>{title}</Text>
            {isChosen && <ChosenBadge />}
          </ChoicePressable>
        );
      })}
    </View>
  );
}

function SchemeChoice() {
  const { themeName, setThemeName, availableThemes, colors } = useTheme();
  return (
    <View role="radiogroup" accessibilityLabel="Color Scheme" style={styles.schemes}>
      {availableThemes.map(({ name, displayName }) => {
        const isChosen = name === themeName;
        return (
          <ChoicePressable
            key={name}
            role="radio"
            accessibilityLabel={displayName}
            aria-checked={isChosen}
            onPress={() => setThemeName(name)}
            style={[
              styles.scheme,
              isChosen
                ? [styles.chosen, { borderColor: colors.primary, backgroundColor: `${colors.primary}10` }]
                : { borderColor: colors.border, backgroundColor: colors.cardBg },
            ]}
          >
            <View style={[styles.swatch, { backgroundColor: schemes[name].light.primary }]}>
              <Icon name={SCHEME_ICONS[name]} color={colors.white} />
            </View>
            <Text
              preset="caption"
              color={isChosen ? 'primary' : 'text'}
              style={[styles.schemeName, isChosen && styles.chosenName]}
            >
              {breakable(displayName)}
            </Text>
            {isChosen && <ChosenBadge />}
          </ChoicePressable>
        );
      })}
    </View>
  );
}

/** With large fonts, "Business/Tech" is wider than its card, so it may wrap after the slash. */
const breakable = (name: string) => name.replace('/', '/\u200b');

function ChosenBadge() {
  const { colors } = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: colors.primary }]}>
      <Icon name="checkmark" size={14} color={colors.primaryContrast} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  mode: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 56,
    borderWidth: 1,
    borderRadius: 12,
  },
  modeTitle: { fontWeight: '500' },
  schemes: { flexDirection: 'row', flexWrap: 'wrap', columnGap: '5%', rowGap: 12 },
  // The padding shrinks as the border grows, so that nothing moves.
  scheme: { width: '30%', alignItems: 'center', gap: 8, padding: 12, borderWidth: 1, borderRadius: 12 },
  chosen: { borderWidth: 2, padding: 11 },
  swatch: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  schemeName: { textAlign: 'center' },
  chosenName: { fontWeight: '600' },
  badge: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
