import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';

/** Only browsers translate the app. */
export const translatable = (children: ReactNode) => children;

export const untranslated: TextStyle | undefined = undefined;
