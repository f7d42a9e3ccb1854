import { Pressable } from 'react-native';

/** What is chosen or ticked by a press: a chip, a tab, a row, a box. */
export const ChoicePressable = Pressable;
