import { useOverlays } from './overlays';
import { isTakingEffect, READING_TIME } from './presses';

type Held = 'isHeld' | 'areKeysHeld' | 'isMoving';

/** Answers how to let something last for some milliseconds, counted from when the last change can be seen. */
function lasting(held: Held) {
  let release: ReturnType<typeof setTimeout> | undefined;
  let longest = 0;
  return (time: number) => {
    longest = Math.max(longest, time);
    clearTimeout(release);
    useOverlays.setState({ [held]: true });
    requestAnimationFrame(() => {
      clearTimeout(release);
      release = setTimeout(() => {
        longest = 0;
        useOverlays.setState({ [held]: false });
      }, longest);
    });
  };
}

const holdPresses = lasting('isHeld');
const holdKeys = lasting('areKeysHeld');
const keepMoving = lasting('isMoving');

/** How long a layer of iOS is on its way in or out, in milliseconds, with some to spare. */
const MOVING_TIME = 200;

/** For a layer in a window of its own, as it comes and as it goes. */
export const startMoving = () => keepMoving(MOVING_TIME);

/** How long a layer takes to come in, in milliseconds. */
export const ENTRANCE_TIME = 200;

/** Enter, Escape and Back have no spot: they wait until whoever presses them has surely seen what they mean by now. */
const KEY_TIME = 300;

/**
 * A layer has come. Nothing in it can be pressed while it moves in, nor before a question could be read, nor for a moment
 * if it came by itself: whoever presses then means what was there before.
 */
export function holdForComing(isQuestion = false) {
  holdPresses(isQuestion || !isTakingEffect() ? READING_TIME : ENTRANCE_TIME);
  holdKeys(isQuestion ? READING_TIME : KEY_TIME);
}

/** A layer has gone. What its user has closed holds nobody up. */
export function holdForLeaving() {
  if (!isTakingEffect()) holdPresses(READING_TIME);
  holdKeys(READING_TIME);
}

/** What is on screen comes to something else by itself, such as new prices. */
export function holdForNews() {
  holdPresses(READING_TIME);
  holdKeys(READING_TIME);
}
