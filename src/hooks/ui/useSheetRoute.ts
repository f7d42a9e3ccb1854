import type { Href } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useGoBack } from './useGoBack';

/** For a screen that is nothing but a sheet: closing the sheet leads one screen back, once. */
export function useSheetRoute(otherwise?: Href) {
  const [isOpen, setIsOpen] = useState(true);
  const leave = useEffectEvent(useGoBack(otherwise));

  // The sheet goes first: a phone can't close it together with the screen that it lies on.
  useEffect(() => {
    if (!isOpen) leave();
  }, [isOpen]);

  return { isOpen, close: () => setIsOpen(false) };
}
