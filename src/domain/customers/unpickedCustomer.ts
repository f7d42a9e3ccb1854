/** Why a record can't be saved yet: a customer was typed but not selected, so it would count for a walk-in. */
export const unpickedCustomer = (typed: string) =>
  typed.trim() ? 'Please select the customer from the list, or clear the search' : undefined;
