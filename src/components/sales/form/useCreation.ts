import { type RefObject, useState } from 'react';
import { failureText } from '@/utils/failures/failures';
import type { SaleForm } from './useSaleForm';

/** The time that the service gets to list a new record. */
export const RELOAD_DELAY = 1000;

/** Creates what a search didn't find, in a form over the sale, and then searches again. */
export function useCreation<Input>(
  noun: 'Customer' | 'Product',
  create: (input: Input) => Promise<unknown>,
  search: RefObject<{ reload: () => void } | null>,
  showAlert: SaleForm['showAlert'],
) {
  const [searched, setSearched] = useState<string | null>(null);
  const onSubmit = (input: Input) =>
    create(input).then(
      () => {
        showAlert('success', `${noun} created successfully!`);
        setTimeout(() => search.current?.reload(), RELOAD_DELAY);
      },
      (failure) => {
        showAlert('error', failureText(failure, `Failed to create ${noun.toLowerCase()}`));
        throw failure;
      },
    );
  return {
    isOpen: searched !== null,
    open: setSearched,
    /** What was typed into the search. */
    searched: searched ?? '',
    form: { onSubmit, onClose: () => setSearched(null) },
  };
}
