import { use, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LayerContext } from '@/hooks/ui/useLayer';
import { hideToast, topmostOf, useOverlays } from '@/stores/ui/overlays';
import { Dialog } from './Dialog';
import { Toast } from './Toast';

/** The distance of toasts from the upper edge of a screen or sheet, just below its header. */
const HEADER_ROOM = 64;

/** Above a sheet that begins lower than this, there is room for toasts. */
const LOW = 160;

/**
 * Renders toasts and dialogs. The app's root and each sheet include one, but only the topmost renders, so
 * that no message is hidden behind a sheet.
 */
export function OverlayHost({ sheetTop = 0 }: { sheetTop?: number }) {
  const { depth } = use(LayerContext);
  const [host] = useState(() => ({ id: Symbol('overlay host'), depth }));
  const isTopmost = useOverlays(({ hosts }) => topmostOf(hosts) === host);
  const toasts = useOverlays((state) => state.toasts);
  const dialog = useOverlays((state) => state.dialogs[0]);
  const { top } = useSafeAreaInsets();
  const start = sheetTop > top + LOW ? top : Math.max(top, sheetTop);

  useLayoutEffect(() => {
    useOverlays.setState(({ hosts }) => ({ hosts: [...hosts, host] }));
    return () => useOverlays.setState(({ hosts }) => ({ hosts: hosts.filter((one) => one !== host) }));
  }, [host]);

  if (!isTopmost) return null;
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.layer]}
      pointerEvents="box-none"
      accessibilityViewIsModal={Boolean(dialog)}
    >
      {dialog && <Dialog key={dialog.id} dialog={dialog} />}
      <View style={[styles.toasts, { top: start + HEADER_ROOM }]} pointerEvents="box-none">
        {toasts.map(({ id: toastId, ...toast }) => (
          <Toast key={toastId} visible {...toast} onHide={() => hideToast(toastId)} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 1000 },
  toasts: {
    position: 'absolute',
    left: 20,
    right: 20,
    gap: 8,
    alignSelf: 'center',
    maxWidth: 560,
    marginHorizontal: 'auto',
  },
});
