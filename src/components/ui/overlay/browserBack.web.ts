import { useEffect } from 'react';
import { closeTopLayer, topmostOf, useOverlays } from '@/stores/core/overlays';

const isCovered = () => topmostOf(useOverlays.getState().layers)?.close !== undefined;

/**
 * Under an open layer, a browser's Back closes that layer and leaves the address as it is. The browser has gone back by
 * the time it says so: it is sent forward again, and the router hears of neither. The layer closes only then, since one
 * that is a screen goes back itself. A Forward is undone.
 */
export function useBrowserBack() {
  useEffect(() => {
    // Older browsers can't tell where they are, and lead back as ever.
    if (!('navigation' in window)) return;
    const here = () => navigation.currentEntry?.index ?? 0;
    /** Where the user pressed Back or Forward; the app's own steps have no such place. */
    let start: number | undefined;
    let isReturning = false;
    let isBack = false;

    const notice = ({ navigationType, userInitiated }: NavigateEvent) => {
      if (!isReturning) start = navigationType === 'traverse' && userInitiated ? here() : undefined;
    };
    const intercept = (event: PopStateEvent) => {
      if (start === undefined || !(isReturning || isCovered())) return;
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
