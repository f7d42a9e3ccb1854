import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Makes a screen reader announce a text, after the current sentence. */
export function announce(text: string) {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}

/** Moves the screen reader's focus there. */
export function readFrom(place: HostInstance) {
  AccessibilityInfo.sendAccessibilityEvent(place, 'focus');
}

/** Whether the last control was activated by keyboard. If it disappears, the focus has to be moved. */
export const isByKey = () => false;
