type Name = string | null | undefined;

/** First and last name, or the only one there is. */
export function fullNameOf(person: { fName?: Name; lName?: Name } | null | undefined): string {
  return `${person?.fName ?? ''} ${person?.lName ?? ''}`.trim();
}

/** The customer's name in a sale, a service or a debt. */
export function customerNameOf(record: { customerFName?: Name; customerLName?: Name }): string {
  return fullNameOf({ fName: record.customerFName, lName: record.customerLName });
}

/** The first letters of both names, in their own case. */
export function initialsOf({ fName, lName }: { fName: string; lName: string }): string {
  return [fName, lName].map(([first = '']) => first).join('');
}

/** The user's initial, in the first name's own case. */
export function initialOf(user: { fName?: Name; email?: string } | null): string {
  const [first = user?.email?.charAt(0).toUpperCase() || 'U'] = user?.fName ?? '';
  return first;
}
