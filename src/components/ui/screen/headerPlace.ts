import { createContext } from 'react';
import type { View } from 'react-native';

/** Where a page's content can add a button to the header. Undefined outside pages. */
export const HeaderPlace = createContext<View | null | undefined>(undefined);
