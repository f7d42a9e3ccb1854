import { hasKeptName, isMisled, isSoon, type Press, REACH, rememberPress } from '@/stores/core/presses';

/**
 * Covers the spot of the last press for as long as a second one there would meet something else. Returns a function that stops it.
 * Whoever works the page from outside, as the flows do, sees the shield and waits; a press that was only dropped would
 * pass for one that counted.
 */
export function guardSpots() {
  const shield = document.createElement('div');
  let last: Press | undefined;
  let frame = 0;

  function look() {
    if (!last || !isSoon()) return shield.remove();
    const { x, y } = last.spot;
    if (shield.isConnected || !isMisled(document.elementFromPoint(x, y), last.spot)) return;
    shield.style.cssText = shieldStyle(last);
    document.body.append(shield);
  }
  function watch() {
    cancelAnimationFrame(frame);
    look();
    if (isSoon()) frame = requestAnimationFrame(watch);
  }
  function follow({ target, clientX: x, clientY: y, detail }: MouseEvent) {
    // A press by key has no spot, and what lies under a shield isn't pressed.
    if (detail === 0 || target === shield) return;
    shield.remove();
    last = rememberPress(target, { x, y });
    // As soon as the press has taken effect, and then for what follows from it.
    setTimeout(watch);
  }

  window.addEventListener('click', follow, true);
  // On a slow phone the second press is there before the page gets to anything else.
  window.addEventListener('pointerdown', look, true);
  return () => {
    window.removeEventListener('click', follow, true);
    window.removeEventListener('pointerdown', look, true);
    cancelAnimationFrame(frame);
    shield.remove();
  };
}

/** Around the spot, but for the pressed control itself where that has only moved. */
function shieldStyle(press: Press): string {
  const [left, top, size] = [press.spot.x - REACH, press.spot.y - REACH, 2 * REACH];
  const { x, y, width, height } = press.control.getBoundingClientRect();
  const hole = hasKeptName(press) ? `M${x - left} ${y - top}h${width}v${height}h${-width}Z` : '';
  return `position: fixed; left: ${left}px; top: ${top}px; width: ${size}px; height: ${size}px; z-index: 10000;
    clip-path: path(evenodd, "M0 0H${size}V${size}H0Z${hole}")`;
}
