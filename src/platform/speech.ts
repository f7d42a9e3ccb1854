import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Has a screen reader announce a text, after the current sentence. */
export function announce(text: string) {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}

/** Moves the screen reader's focus there. */
export function readFrom(place: HostInstance) {
  AccessibilityInfo.sendAccessibilityEvent(place, 'focus');
}

/** Whether the last control was activated by keyboard. Then a control that disappears must hand its focus on. */
export const isByKey = () => false;
