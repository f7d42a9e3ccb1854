import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDrag } from '@/hooks/ui/useDrag';
import { useIsInFront } from '@/hooks/ui/useLayer';
import { spring, timing } from '@/platform/motion';
import { TabBar, type TabBarProps } from './TabBar';
import { followed, isSwipe, stepAfter } from './tabSwipe';

/**
 * The content follows the finger from JavaScript. If the native driver then moved it, phones would look for
 * the buttons where the slide had ended, and ignore presses.
 */
const useNativeDriver = false;

interface TabsProps<Key extends string> extends TabBarProps<Key> {
  /** Called on a swipe instead of `onChange`, if it has a different effect than a press. */
  onSwipe?: (key: Key) => void;
  /** The share of the window's width that a slow swipe must cover. */
  threshold?: number;
  /** The selected tab's content. It fills the remaining space and scrolls itself. */
  children: ReactNode;
}

/** A tab bar with content that can be swiped to the adjacent tabs. */
export function Tabs<Key extends string>(props: TabsProps<Key>) {
  const { tabs, value, onChange, onSwipe, threshold = 0.2, children } = props;
  const { width } = useWindowDimensions();
  const isInFront = useIsInFront();
  const [offset] = useState(() => new Animated.Value(0));
  const position = { index: tabs.findIndex(({ key }) => key === value), count: tabs.length };

  function springBack() {
    spring(offset, {
      toValue: 0,
      tension: 90,
      friction: 12,
      useNativeDriver,
    }).start();
  }

  const swipe = useDrag({
    takes: (drag) => isSwipe(drag) && isInFront(),
    onMove: (drag) => offset.setValue(followed(drag, position)),
    onLost: springBack,
    onEnd: (drag) => {
      const step = stepAfter(drag, position, threshold * width);
      const next = step !== 0 && tabs[position.index + step];
      if (!next) return springBack();
      timing(offset, {
        toValue: -step * width,
        duration: 180,
        useNativeDriver,
      }).start(({ finished }) => {
        if (!finished) return;
        (onSwipe ?? onChange)(next.key);
        // Only after the new content is rendered, or the old one would flash up.
        requestAnimationFrame(() => offset.setValue(0));
      });
    },
  });

  function press(key: Key) {
    // Also stops the animation to another tab.
    offset.setValue(0);
    onChange(key);
  }

  return (
    <>
      <TabBar tabs={tabs} value={value} onChange={press} />
      <View role="tabpanel" accessibilityLabel={tabs[position.index]?.label} style={styles.fill} {...swipe}>
        <Animated.View style={[styles.fill, { transform: [{ translateX: offset }] }]}>
          {children}
        </Animated.View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, overflow: 'hidden' } });
