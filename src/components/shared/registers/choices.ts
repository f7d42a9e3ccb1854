import { capitalizeWords } from '@/utils/values/texts';

/** The service's values as options, with capitalized labels. */
export const choicesOf = <Value extends string>(values: readonly Value[]) =>
  values.map((value) => ({ value, label: capitalizeWords(value) }));
