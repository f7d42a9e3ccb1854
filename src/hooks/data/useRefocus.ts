import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

/** Acts each time the screen comes back into view, though not when it first opens. */
export function useRefocus(action: () => void) {
  const navigation = useNavigation();
  const act = useEffectEvent(action);
  useEffect(() => {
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
