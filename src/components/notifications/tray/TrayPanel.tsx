import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/ui/IconButton';
import { ModalLayer } from '@/components/ui/sheets/ModalLayer';
import { Text } from '@/components/ui/Text';
import { useSlideIn } from '@/hooks/ui/useSlideIn';
import { useTheme } from '@/hooks/ui/useTheme';

interface TrayPanelProps {
  onClose: () => void;
  /** Shown beside the title. */
  right: ReactNode;
  /** Stays visible below the content. */
  footer: ReactNode;
  children: ReactNode;
}

/** A panel that slides in from the right edge. Only mount it while it is open. */
export function TrayPanel({ onClose, right, footer, children }: TrayPanelProps) {
  const { colors } = useTheme();
  const { width } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const slide = useSlideIn('right');

  return (
    <ModalLayer label="Notifications" onClose={onClose} style={styles.atRight}>
      <Animated.View
        style={[
          styles.panel,
          width >= 600 && styles.narrow,
          {
            backgroundColor: colors.background,
            paddingTop: top,
            paddingBottom: bottom,
          },
          slide,
        ]}
      >
        <View style={styles.header}>
          <IconButton icon="chevron-down" label="Close" onPress={onClose} />
          <Text preset="h3" role="heading" numberOfLines={1} style={styles.title}>
            Notifications
          </Text>
          {right}
        </View>
        {children}
        <View style={[styles.footer, { borderTopColor: colors.border }]}>{footer}</View>
      </Animated.View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  atRight: { paddingTop: 0, alignItems: 'flex-end', overflow: 'hidden' },
  panel: { flex: 1, width: '100%' },
  narrow: { width: 400, borderTopLeftRadius: 20, borderBottomLeftRadius: 20 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8 },
  footer: { padding: 4, borderTopWidth: 1 },
  title: { flex: 1 },
});
