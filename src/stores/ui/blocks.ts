import { useOverlays } from './overlays';
import { isTakingEffect, READING_TIME } from './presses';

type Flag = 'arePressesBlocked' | 'isSpotBlocked' | 'areKeysBlocked' | 'isMoving';

/** Returns a function that sets a flag for some milliseconds, starting when the latest change is visible. */
function lasting(flag: Flag) {
  let release: ReturnType<typeof setTimeout> | undefined;
  let longest = 0;
  return (time: number) => {
    longest = Math.max(longest, time);
    clearTimeout(release);
    useOverlays.setState({ [flag]: true });
    requestAnimationFrame(() => {
      clearTimeout(release);
      release = setTimeout(() => {
        longest = 0;
        useOverlays.setState({ [flag]: false });
      }, longest);
    });
  };
}

const blockPresses = lasting('arePressesBlocked');
const blockSpot = lasting('isSpotBlocked');
const blockKeys = lasting('areKeysBlocked');
const keepMoving = lasting('isMoving');

/** The duration of iOS's transitions for layers, in milliseconds, with a margin. */
const MOVING_TIME = 200;

/** For layers in a window of their own, when they open and when they close. */
export const startMoving = () => keepMoving(MOVING_TIME);

/** The duration of a layer's opening animation, in milliseconds. */
export const ENTRANCE_TIME = 200;

/** Enter, Escape and Back have no position: they are blocked until the user has surely seen the change. */
const KEY_TIME = 300;

/**
 * Called when a layer opens. Presses are blocked during its animation, longer for questions, which have to be
 * read first, and for layers that open by themselves: a press is then probably meant for what was there
 * before.
 *
 * @param entranceTime the duration of its opening animation, in milliseconds
 */
export function blockForComing(isQuestion = false, entranceTime = ENTRANCE_TIME) {
  blockPresses(isQuestion || !isTakingEffect() ? READING_TIME : entranceTime);
  blockKeys(isQuestion ? READING_TIME : KEY_TIME);
}

/**
 * Called when a layer closes. If the user closed it, presses aren't blocked.
 *
 * @param wasSending nothing in it could be pressed, so only an impatient second press may be meant for it
 */
export function blockForLeaving(wasSending = false) {
  if (wasSending) blockSpot(READING_TIME);
  else if (!isTakingEffect()) blockPresses(READING_TIME);
  blockKeys(READING_TIME);
}

/** Called when the content changes by itself, such as prices. */
export function blockForNews() {
  blockPresses(READING_TIME);
  blockKeys(READING_TIME);
}
