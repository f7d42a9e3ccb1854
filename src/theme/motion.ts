import { Platform } from 'react-native';

/** A phone runs animations off the script's thread. A browser can't, and warns when it is asked to. */
export const HAS_NATIVE_DRIVER = Platform.OS !== 'web';
