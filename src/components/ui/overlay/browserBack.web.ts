import { backHandler, closeTopLayer } from '@/stores/ui/overlays';

// Not every browser tells the position in its history and who has moved there. So each entry keeps its number,
// and the router's own moves are noted.
const browser = History.prototype;
const here = (): number => history.state?.position ?? 0;
/** Where the user is. The browser may be elsewhere for a moment: see below. */
let place = here();
let isOwnMove = false;

history.pushState = (state, ...address) => {
  place = here() + 1;
  browser.pushState.call(history, { ...state, position: place }, ...address);
};
history.replaceState = (state, ...address) =>
  browser.replaceState.call(history, { ...state, position: here() }, ...address);
history.go = (steps) => {
  isOwnMove = true;
  browser.go.call(history, steps);
};

let isReturning = false;
let isBack = false;

/**
 * If a layer is open, the browser's Back closes it without changing the URL. The browser has already gone
 * back when it reports this, so it is sent forward again, and the router notices neither. Only then is the
 * layer closed, since one that is a screen goes back itself. Forward is reverted. The same applies to a page
 * that asks before it is left.
 */
function intercept(event: PopStateEvent) {
  const away = place - here();
  if (!isReturning && (isOwnMove || !backHandler())) {
    place = here();
    isOwnMove = false;
    return;
  }
  event.stopImmediatePropagation();
  if (!isReturning) isBack = away > 0;
  isReturning = away !== 0;
  if (isReturning) browser.go.call(history, away);
  else if (isBack) closeTopLayer();
}
// Not in an effect: the first Back after a reload mounts all components anew, but the router's own listener
// stays, and would then come first.
window.addEventListener('popstate', intercept, true);

// Otherwise browsers with a touch screen would also navigate back at a swipe to the side, perhaps out of the app,
// and reload the page at a pull downwards, which would empty a basket. Older ones look at the body's style.
for (const { style } of [document.documentElement, document.body]) style.overscrollBehavior = 'none';
