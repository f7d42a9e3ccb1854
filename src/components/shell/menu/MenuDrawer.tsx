import { useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { Layer } from '@/components/ui/overlay/Layer';
import { useSideMenu } from '@/hooks/ui/useSideMenu';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';
import { SideMenu } from './SideMenu';

/** The side menu over a narrow window, whatever is on display there. A wide one has it beside the tabs. */
export function MenuDrawer() {
  const { isOpen, closeMenu } = useSideMenu();
  const isWide = useWideWindow();
  // The next user begins with a closed menu.
  useEffect(() => closeMenu, [closeMenu]);
  return isOpen && !isWide ? <OpenDrawer /> : null;
}

function OpenDrawer() {
  const { closeMenu } = useSideMenu();
  const { width } = useWindowDimensions();
  const [offset] = useState(() => new Animated.Value(-width));

  useEffect(() => {
    Animated.spring(offset, {
      toValue: 0,
      tension: 65,
      friction: 11,
      useNativeDriver: HAS_NATIVE_DRIVER,
    }).start();
  }, [offset]);

  return (
    <Layer label="Menu" onDismiss={closeMenu}>
      <Animated.View style={[styles.panel, { transform: [{ translateX: offset }] }]}>
        <SideMenu onClose={closeMenu} isDrawer />
      </Animated.View>
    </Layer>
  );
}

const styles = StyleSheet.create({ panel: { height: '100%', width: '80%', maxWidth: 320 } });
