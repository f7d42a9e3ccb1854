import { type RefObject, useState } from 'react';
import { failureText } from '@/utils/failures/failures';
import type { SaleForm } from './useSaleForm';

/** How long the service may need to list a new record, in milliseconds. */
export const RELOAD_DELAY = 1000;

/** Creates what a search hasn't found, in a form above the sale, and then repeats the search. */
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
        showAlert('error', failureText(failure));
        throw failure;
      },
    );
  return {
    isOpen: searched !== null,
    open: setSearched,
    /** The text in the search. */
    searched: searched ?? '',
    form: { onSubmit, onClose: () => setSearched(null) },
  };
}
