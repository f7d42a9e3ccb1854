import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent } from 'react';
import { useJoinReload } from './forms/reloadWhatIsShown';

/**
 * Loads a screen's content anew each time it comes back into view, though not when it first opens; and while it is in
 * view, after a change that may have gone through. `useLoad` and the lists call it by themselves.
 *
 * @param onLeave hears that the screen goes out of view
 */
export function useRefocus(action: () => void, onLeave?: () => void) {
  const navigation = use(NavigationContext);
  const act = useEffectEvent(action);
  const leave = useEffectEvent(() => onLeave?.());
  useJoinReload(() => (navigation?.isFocused() ?? true) && action());
  useEffect(() => {
    // What stands outside every screen never leaves the view.
    if (!navigation) return;
    let wasAway = false;
    const stopBlur = navigation.addListener('blur', () => {
      if (!wasAway) leave();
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
