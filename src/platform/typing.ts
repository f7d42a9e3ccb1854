import { Platform, type TextInput } from 'react-native';

/** Selects a field's whole text, so that typing replaces it. */
export const selectText = (field: TextInput, text: string) => field.setSelection(0, text.length);

/**
 * Whether the comma key enters a number's decimal point. The number keyboard on an iPhone's screen has a single
 * key for it, which is a comma in many regions, whatever the language. An iPad's has both signs, so its language
 * decides.
 */
export const commaIsPoint = () =>
  Platform.OS === 'ios' && (!Platform.isPad || (1.5).toLocaleString().includes(','));

/** Reports letters and digits typed while no field has the focus. Only browsers can tell. */
export const onStrayKey = (_hear: () => void) => () => {};
