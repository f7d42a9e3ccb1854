import type { TextInput } from 'react-native';

/** Selects all that stands in a field: what is typed next takes its place. */
export const selectText = (field: TextInput, text: string) => field.setSelection(0, text.length);

/** Tells of letters and digits that are typed while no field has the focus: only a browser hears them. */
export const onStrayKey = (_hear: () => void) => () => {};
