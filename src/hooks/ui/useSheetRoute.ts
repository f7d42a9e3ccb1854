import { type Href, useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useGoBack } from './useGoBack';

/** For a screen that is nothing but a sheet: closing the sheet leads one screen back, once. */
export function useSheetRoute(otherwise?: Href) {
  const [isOpen, setIsOpen] = useState(true);
  const isFocused = useIsFocused();
  const leave = useEffectEvent(useGoBack(otherwise));

  // The sheet goes first: a phone can't close it together with the screen that it lies on. Where another screen has come
  // up over this one, going back would take that away.
  useEffect(() => {
    if (!isOpen && isFocused) leave();
  }, [isOpen, isFocused]);

  return { isOpen, close: () => setIsOpen(false) };
}
