import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, Platform, useWindowDimensions, type View } from 'react-native';

/** Below this height, little more than a field and its answers fit above a phone's keyboard. */
const LOW_WINDOW = 700;

/** Whether a phone's keyboard would leave hardly any room. */
export function useLowWindow(): boolean {
  return useWindowDimensions().height < LOW_WINDOW && Platform.OS !== 'web';
}

/** Hears of a phone's keyboard each time it comes, changes its height or goes. A browser never tells. */
function onKeyboard(listener: (isUp: boolean) => void): () => void {
  // Android tells of it only afterwards.
  const isEarly = Platform.OS === 'ios';
  const shown = Keyboard.addListener(isEarly ? 'keyboardWillShow' : 'keyboardDidShow', () => listener(true));
  const hidden = Keyboard.addListener(isEarly ? 'keyboardWillHide' : 'keyboardDidHide', () =>
    listener(false),
  );
  return () => {
    shown.remove();
    hidden.remove();
  };
}

export function useKeyboardUp(): boolean {
  const [isUp, setIsUp] = useState(() => Keyboard.isVisible());
  useEffect(() => onKeyboard(setIsUp), []);
  return isUp;
}

/**
 * How much of a scrolling view Android's keyboard covers, for its content to end that much later. An app that is drawn
 * from edge to edge doesn't shrink, and what iOS does for a list by itself is not done there.
 */
export function useKeyboardCover(view: RefObject<View | null>) {
  const [cover, setCover] = useState(0);

  function measure() {
    const top = Platform.OS === 'android' ? Keyboard.metrics()?.screenY : undefined;
    if (top === undefined) return setCover(0);
    view.current?.measureInWindow((_x, y, _width, height) =>
      setCover(Math.max(0, Math.round(y + height - top))),
    );
  }

  const follow = useEffectEvent(measure);
  useEffect(() => onKeyboard(() => follow()), []);

  // Whatever else makes room for the keyboard moves the view once more.
  return { cover, onLayout: measure };
}
