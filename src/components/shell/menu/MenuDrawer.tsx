import { useEffect } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Layer } from '@/components/ui/overlay/Layer';
import { useSideMenu } from '@/hooks/ui/useSideMenu';
import { useSlideIn } from '@/hooks/ui/useSlideIn';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { SideMenu } from './SideMenu';

/** The side menu above a narrow window. In wide windows it is beside the tabs. */
export function MenuDrawer() {
  const { isOpen, closeMenu } = useSideMenu();
  const isWide = useWideWindow();
  // The menu is closed for the next user.
  useEffect(() => closeMenu, [closeMenu]);
  // Otherwise it would reappear unexpectedly when the window gets narrower.
  useEffect(() => {
    if (isOpen && isWide) closeMenu();
  }, [isOpen, isWide, closeMenu]);
  return isOpen && !isWide ? <OpenDrawer /> : null;
}

function OpenDrawer() {
  const { closeMenu } = useSideMenu();

  const slide = useSlideIn('left');

  return (
    <Layer label="Menu" onDismiss={closeMenu}>
      <Animated.View style={[styles.panel, slide]}>
        <SideMenu onClose={closeMenu} isDrawer />
      </Animated.View>
    </Layer>
  );
}

const styles = StyleSheet.create({ panel: { height: '100%', width: '80%', maxWidth: 320 } });
