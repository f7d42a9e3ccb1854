import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent } from 'react';

/** Acts each time the screen comes back into view, though not when it first opens. */
export function useRefocus(action: () => void) {
  const navigation = use(NavigationContext);
  const act = useEffectEvent(action);
  useEffect(() => {
    // What stands outside every screen never leaves the view.
    if (!navigation) return;
    let wasAway = false;
    const stopBlur = navigation.addListener('blur', () => {
      wasAway = true;
    });
    const stopFocus = navigation.addListener('focus', () => {
      if (wasAway) act();
      wasAway = false;
    });
    return () => {
      stopBlur();
      stopFocus();
    };
  }, [navigation]);
}
