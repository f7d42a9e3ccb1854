import { Platform } from 'react-native';

/** Phones run animations on the native thread. Browsers can't, and log a warning when asked to. */
export const HAS_NATIVE_DRIVER = Platform.OS !== 'web';
