import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Has a screen reader say what has happened, once it has ended its sentence. */
export function announce(text: string) {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}

/** Has a screen reader go on from there. */
export function readFrom(place: HostInstance) {
  AccessibilityInfo.sendAccessibilityEvent(place, 'focus');
}

/** Whether the last control was pressed by key. Then the focus must not go with it: it would leave the work. */
export const isByKey = () => false;
