import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Scrolls a list: to the top after a new query, to a highlighted row, and to the same row as before if the
 * layout changes with the window's width.
 *
 * @param highlightedIndex negative for none
 */
export function useListScroll<Row>(answered: string | undefined, form: string, highlightedIndex: number) {
  const scroller = useRef<FlashListRef<Row>>(null);
  const offset = useRef(0);
  const headHeight = useRef(0);
  const firstIndex = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only for a new query.
  useEffect(() => {
    // While the head is visible, so is the first row, and the user may be typing there.
    if (offset.current > headHeight.current) scroller.current?.scrollToOffset({ offset: 0, animated: false });
  }, [answered]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only if the layout has changed.
  useEffect(() => {
    if (offset.current > headHeight.current)
      scroller.current?.scrollToIndex({ index: firstIndex.current, animated: false });
  }, [form]);

  useEffect(() => {
    if (highlightedIndex < 0) return;
    scroller.current?.scrollToIndex({ index: highlightedIndex, viewPosition: 0.5, animated: true });
  }, [highlightedIndex]);

  return {
    scroller,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.y;
      firstIndex.current = scroller.current?.getFirstVisibleIndex() ?? 0;
    },
    onHeadLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      headHeight.current = nativeEvent.layout.height;
    },
  };
}
