import type { TextInput } from 'react-native';

/** Selects a field's whole text, so that typing replaces it. */
export const selectText = (field: TextInput, text: string) => field.setSelection(0, text.length);

/** Reports letters and digits typed while no field has the focus. Only browsers can tell. */
export const onStrayKey = (_hear: () => void) => () => {};
