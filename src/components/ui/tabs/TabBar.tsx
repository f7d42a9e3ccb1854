import { StyleSheet, View } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { inkOf } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { ChoicePressable } from '../ChoicePressable';
import { Icon } from '../Icon';
import { Text } from '../Text';

export interface TabBarProps<Key extends string> {
  tabs: readonly { key: Key; label: string; icon?: IconName }[];
  value: Key;
  onChange: (key: Key) => void;
  /** The content's maximum width, if it is a centred column. */
  maxWidth?: number;
}

/** Tabs of equal width; the selected one is underlined. In wide windows they stay together at the start. */
export function TabBar<Key extends string>({ tabs, value, onChange, maxWidth }: TabBarProps<Key>) {
  const { colors, theme } = useTheme();
  const controls = useControlColors();
  // With more than three tabs, icon and name don't fit side by side on phones.
  const isWide = useWideWindow();
  const isStacked = !isWide && tabs.length > 3;
  return (
    <View style={[styles.bar, { borderBottomColor: colors.border }]}>
      <View role="tablist" style={[styles.tabs, isWide && [styles.inset, { maxWidth }]]}>
        {tabs.map(({ key, label, icon }) => {
          const isChosen = key === value;
          const color = isChosen ? 'primary' : 'medium';
          return (
            <ChoicePressable
              key={key}
              role="tab"
              accessibilityLabel={label}
              aria-selected={isChosen}
              onPress={() => onChange(key)}
              style={[
                styles.tab,
                isStacked && styles.stacked,
                isWide && styles.limited,
                { borderBottomColor: isChosen ? controls.primary : colors.transparent },
              ]}
            >
              {icon && <Icon name={icon} size={18} color={inkOf(color, colors, theme)} />}
              <Text
                preset={isStacked ? 'caption' : 'bodySmall'}
                color={color}
                // Five names side by side can't grow much, but each has an icon above.
                maxFontSizeMultiplier={isStacked ? 1.2 : undefined}
                style={styles.label}
              >
                {label}
              </Text>
            </ChoicePressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1 },
  tabs: { flexDirection: 'row' },
  // They begin where the content below does.
  inset: { width: '100%', marginHorizontal: 'auto', paddingHorizontal: 16 },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
    rowGap: 4,
    minHeight: 48,
    paddingHorizontal: 4,
    paddingVertical: 8,
    borderBottomWidth: 2,
  },
  limited: { maxWidth: 200 },
  stacked: { flexDirection: 'column', paddingHorizontal: 2 },
  label: { flexShrink: 1, textAlign: 'center', fontWeight: '600' },
});
