import { capitalizeWords } from '@/utils/values/texts';

/** The service's own words as choices, each with capitals. */
export const choicesOf = <Value extends string>(values: readonly Value[]) =>
  values.map((value) => ({ value, label: capitalizeWords(value) }));
