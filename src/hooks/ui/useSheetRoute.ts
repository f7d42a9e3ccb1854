import { type Href, useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useGoBack } from './useGoBack';

/** For a screen that only consists of a sheet: closing the sheet goes back one screen, once. */
export function useSheetRoute(otherwise?: Href) {
  const [isOpen, setIsOpen] = useState(true);
  const isFocused = useIsFocused();
  const leave = useEffectEvent(useGoBack(otherwise));

  // The sheet closes first, since phones can't close it together with its screen. If another screen has
  // opened above, going back would close that one instead.
  useEffect(() => {
    if (!isOpen && isFocused) leave();
  }, [isOpen, isFocused]);

  return { isOpen, close: () => setIsOpen(false) };
}
