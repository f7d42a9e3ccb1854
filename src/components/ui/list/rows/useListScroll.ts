import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Moves a list for the user: to the top for the answer to another question, and to a row that is pointed out.
 *
 * @param highlightedIndex below 0 for none
 */
export function useListScroll<Row>(answered: string | undefined, highlightedIndex: number) {
  const scroller = useRef<FlashListRef<Row>>(null);
  const offset = useRef(0);
  const headHeight = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer to another question is read from its top.
  useEffect(() => {
    // While the head is in sight, so is the first row; and the user may be typing there.
    if (offset.current > headHeight.current) scroller.current?.scrollToOffset({ offset: 0, animated: false });
  }, [answered]);

  useEffect(() => {
    if (highlightedIndex < 0) return;
    scroller.current?.scrollToIndex({ index: highlightedIndex, viewPosition: 0.5, animated: true });
  }, [highlightedIndex]);

  return {
    scroller,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.y;
    },
    onHeadLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      headHeight.current = nativeEvent.layout.height;
    },
  };
}
