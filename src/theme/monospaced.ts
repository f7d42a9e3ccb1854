import { Platform } from 'react-native';

export const MONOSPACED = { fontFamily: Platform.OS === 'ios' ? 'Menlo' : 'monospace' };
