import { type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import { Platform, ScrollView, type ScrollViewProps, TextInput, type View } from 'react-native';

/** Stays free below the field that is typed in. */
const GAP = 16;

/**
 * A column with fields that scrolls. The one that is typed in stays in sight when it gets the focus and when the keyboard
 * takes some of the room: iOS sees to that by itself for fields of one line only.
 */
export function FieldScroll({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  useImperativeHandle(ref, () => scroller.current as ScrollView);

  function keepInSight() {
    const field = Platform.OS === 'ios' ? TextInput.State.currentlyFocusedInput() : null;
    const frame = scroller.current?.getNativeScrollRef();
    if (!field || !frame || !content.current) return;
    // Fails, in silence, for a field that is somewhere else.
    field.measureLayout(content.current, (_left, y, _width, height) =>
      frame.measureInWindow((_x, top, _frameWidth, room) =>
        field.measureInWindow((_fieldX, fieldTop) => {
          if (fieldTop + height > top + room) scroller.current?.scrollTo({ y: y + height + GAP - room });
        }),
      ),
    );
  }

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      ref={scroller}
      innerViewRef={content as RefObject<View>}
      onFocus={keepInSight}
      onLayout={keepInSight}
    />
  );
}
