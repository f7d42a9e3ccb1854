import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent } from 'react';
import { useJoinReload } from './forms/reloadWhatIsShown';

/**
 * Reloads when the screen is focused again, but not when it first opens. If it is focused, also reloads after
 * a change in doubt. Already included in `useLoad` and lists.
 *
 * @param onLeave called when the screen loses focus
 */
export function useRefocus(action: () => void, onLeave?: () => void) {
  const navigation = use(NavigationContext);
  const act = useEffectEvent(action);
  const leave = useEffectEvent(() => onLeave?.());
  useJoinReload(() => (navigation?.isFocused() ?? true) && action());
  useEffect(() => {
    // Outside of screens there is no focus to lose.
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
