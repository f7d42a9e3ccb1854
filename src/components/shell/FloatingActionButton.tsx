import { type Href, useRouter } from 'expo-router';
import { useState } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/ui/Button';
import { Icon } from '@/components/ui/Icon';
import { Layer } from '@/components/ui/overlay/Layer';
import { Text } from '@/components/ui/Text';
import { may, type Right } from '@/domain/session/rights';
import { useSession } from '@/hooks/session/useSession';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useBehindLayers } from '@/hooks/ui/useLayer';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';

const ACTIONS: { title: string; icon: IconName; path: Href; right: Right }[] = [
  { title: 'New Sale', icon: 'cart-outline', path: '/(modals)/create-sale', right: 'createSale' },
  {
    title: 'Sales Return',
    icon: 'return-down-back-outline',
    path: '/(modals)/sales-return',
    right: 'returnSale',
  },
  { title: 'New Service', icon: 'add-circle-outline', path: '/(modals)/new-service', right: 'createService' },
  {
    title: 'Render A Service',
    icon: 'settings-outline',
    path: '/(modals)/render-service',
    right: 'renderService',
  },
  {
    title: 'Stock Adjustment',
    icon: 'sync-outline',
    path: '/(modals)/stock-adjustment',
    right: 'adjustStock',
  },
  {
    title: 'Add Product',
    icon: 'add-circle-outline',
    path: '/(modals)/create-product',
    right: 'createProduct',
  },
];

/** A floating button above the tabs, which opens a menu of everything that the user can create. */
export function FloatingActionButton() {
  const router = useRouter();
  const { colors } = useTheme();
  const { primary } = useControlColors();
  const { role } = useSession();
  const { top, bottom } = useSafeAreaInsets();
  const [isOpen, setIsOpen] = useState(false);
  const behind = useBehindLayers();
  const actions = ACTIONS.filter(({ right }) => may(role, right));
  if (actions.length === 0) return null;

  const fold = () => setIsOpen(false);
  return (
    <>
      <MainButton {...behind} icon="add" label="Create" onPress={() => setIsOpen(true)} />
      {isOpen && (
        <Layer label="Create" onDismiss={fold} isInstant>
          <View style={[styles.actions, { top: 12 + top, bottom: 135 + bottom }]} pointerEvents="box-none">
            {actions.map(({ title, icon, path }) => (
              <Pressable
                key={title}
                role="button"
                accessibilityLabel={title}
                onPress={() => {
                  fold();
                  router.push(path);
                }}
                style={({ pressed }) => [styles.action, pressed && styles.pressed]}
              >
                <View style={[styles.label, { backgroundColor: colors.cardBg }]}>
                  <Text preset="bodySmall">{title}</Text>
                </View>
                <View style={[styles.circle, { backgroundColor: primary }]}>
                  <Icon name={icon} size={22} color={colors.primaryContrast} />
                </View>
              </Pressable>
            ))}
          </View>
          <MainButton icon="close" label="Close" onPress={fold} />
        </Layer>
      )}
    </>
  );
}

interface MainButtonProps extends Pick<ViewProps, 'importantForAccessibility'> {
  icon: IconName;
  label: string;
  onPress: () => void;
}

function MainButton({ icon, label, onPress, ...rest }: MainButtonProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View {...rest} style={[styles.corner, { bottom: 60 + bottom }]}>
      <Button title={label} icon={icon} isIconOnly onPress={onPress} style={styles.main} />
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: 20 },
  main: {
    width: 56,
    height: 56,
    borderRadius: 28,
    // An elevation would raise the button above layers that are rendered after it.
    boxShadow: '0 3px 8px rgba(0, 0, 0, 0.3)',
  },
  // A column on the right, with a second one beside it in low windows: all positions are from the right.
  actions: {
    position: 'absolute',
    left: 20,
    right: 20,
    flexWrap: 'wrap-reverse',
    alignContent: 'flex-start',
    alignItems: 'flex-start',
    justifyContent: 'flex-end',
    gap: 12,
  },
  action: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { borderRadius: 16, paddingHorizontal: 12, paddingVertical: 8 },
  circle: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
