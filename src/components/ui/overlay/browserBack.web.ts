import { useEffect } from 'react';
import { backHandler, closeTopLayer } from '@/stores/core/overlays';

/**
 * If a layer is open, the browser's Back closes it without changing the URL. The browser has already gone
 * back when it reports this, so it is sent forward again, and the router notices neither. Only then is the
 * layer closed, since one that is a screen goes back itself. Forward is reverted. The same applies to a page
 * that asks before it is left.
 */
export function useBrowserBack() {
  useEffect(() => {
    // Older browsers don't know their position in the history, and just go back.
    if (!('navigation' in window)) return;
    const here = () => navigation.currentEntry?.index ?? 0;
    /** The position when the user pressed Back or Forward; undefined for the app's own navigation. */
    let start: number | undefined;
    let isReturning = false;
    let isBack = false;

    const notice = ({ navigationType, userInitiated }: NavigateEvent) => {
      if (!isReturning) start = navigationType === 'traverse' && userInitiated ? here() : undefined;
    };
    const intercept = (event: PopStateEvent) => {
      if (start === undefined || !(isReturning || backHandler())) return;
      event.stopImmediatePropagation();
      const away = start - here();
      if (!isReturning) isBack = away > 0;
      isReturning = away !== 0;
      if (isReturning) history.go(away);
      else if (isBack) closeTopLayer();
    };
    navigation.addEventListener('navigate', notice);
    // Before the router's own listener.
    window.addEventListener('popstate', intercept, true);
    return () => {
      navigation.removeEventListener('navigate', notice);
      window.removeEventListener('popstate', intercept, true);
    };
  }, []);
}
