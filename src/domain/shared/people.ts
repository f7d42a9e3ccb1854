type Name = string | null | undefined;

/** First and last name with a blank between them, whichever of them is there. */
export function fullNameOf(person: { fName?: Name; lName?: Name } | null | undefined): string {
  return `${person?.fName ?? ''} ${person?.lName ?? ''}`.trim();
}

/** The same of the customer whom a sale, a service or a debt names. */
export function customerNameOf(record: { customerFName?: Name; customerLName?: Name }): string {
  return fullNameOf({ fName: record.customerFName, lName: record.customerLName });
}

/** The first letter of either name, as it is written. */
export function initialsOf({ fName, lName }: { fName: string; lName: string }): string {
  return [fName, lName].map(([first = '']) => first).join('');
}

/** The letter that stands for a user, as the first name is written. */
export function initialOf(user: { fName?: Name; email?: string } | null): string {
  const [first = user?.email?.charAt(0).toUpperCase() || 'U'] = user?.fName ?? '';
  return first;
}
