import { AccessibilityInfo } from 'react-native';

/** Has a screen reader say what has happened, once it has ended its sentence. */
export function announce(text: string) {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
