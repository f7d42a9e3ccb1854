import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Modal, Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/hooks/useTheme';
import { useWideWindow } from '@/hooks/useWideWindow';
import { IconButton } from './IconButton';
import { OverlayHost } from './overlay/OverlayHost';
import { openDialog } from './overlay/overlays';
import { Text } from './Text';

interface SheetProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
  /** Buttons that stay in sight below the content. */
  footer?: ReactNode;
  /** Something is being saved: the sheet can't be closed over it. */
  isBusy?: boolean;
  /** For content that scrolls itself, such as a list. */
  isFixed?: boolean;
  /** Stands beside the title. */
  right?: ReactNode;
}

/**
 * A layer over the screen: from below on a phone, in the middle of a wide window. Mount it only while it is open; a
 * sheet that opens from a sheet is drawn inside it.
 */
export function Sheet(props: SheetProps) {
  const isWide = useWideWindow();
  // A question in front of the sheet is what Escape and the back button answer first.
  const dismiss = () => {
    const dialog = openDialog();
    if (dialog) dialog.answer(false);
    else if (!props.isBusy) props.onClose();
  };
  return (
    <Modal
      transparent
      animationType={isWide ? 'fade' : 'slide'}
      onRequestClose={dismiss}
      statusBarTranslucent
    >
      <SafeAreaProvider>
        <Layer {...props} isWide={isWide} dismiss={dismiss} />
        <OverlayHost />
      </SafeAreaProvider>
    </Modal>
  );
}

function Layer(props: SheetProps & { isWide: boolean; dismiss: () => void }) {
  const { title, children, footer, isBusy, isFixed, right, isWide, dismiss } = props;
  const { colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView
      behavior={Platform.OS === 'ios' ? 'padding' : undefined}
      style={[styles.layer, { paddingTop: top + 24 }, isWide && styles.centered]}
    >
      <Pressable
        style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
        onPress={dismiss}
        tabIndex={-1}
        aria-hidden
      />
      <View
        accessibilityLabel={title}
        style={[
          styles.sheet,
          { backgroundColor: colors.background, borderColor: colors.border },
          isWide ? styles.window : { paddingBottom: footer ? 0 : bottom },
          isFixed && styles.full,
        ]}
      >
        <View style={[styles.header, { borderBottomColor: colors.border }]}>
          <Text preset="h3" role="heading" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {right}
          <IconButton icon="close" label="Close" onPress={dismiss} disabled={isBusy} />
        </View>
        {isFixed ? (
          children
        ) : (
          <ScrollView
            style={styles.scroll}
            contentContainerStyle={styles.content}
            keyboardShouldPersistTaps="handled"
          >
            {children}
          </ScrollView>
        )}
        {footer && (
          <View
            style={[
              styles.footer,
              { borderTopColor: colors.border, paddingBottom: 16 + (isWide ? 0 : bottom) },
            ]}
          >
            {footer}
          </View>
        )}
      </View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'flex-end' },
  centered: { justifyContent: 'center', alignItems: 'center', paddingBottom: 24 },
  sheet: {
    width: '100%',
    maxHeight: '100%',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    borderWidth: 1,
    overflow: 'hidden',
  },
  window: { maxWidth: 640, borderRadius: 24 },
  full: { height: '100%' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 20,
    paddingRight: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
  },
  title: { flex: 1 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: 20, gap: 16 },
  footer: { flexDirection: 'row', gap: 12, paddingHorizontal: 20, paddingTop: 16, borderTopWidth: 1 },
});
